#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/VehicleCreatingArgs.h"
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

class VehicleController;
class VehicleSoundsPreset;
struct VehicleRepresentation;

/// Any car that drives as players like it. The asset's name is the car's model name.
class ArcadeCarAsset : public Asset, public IVehicleInfo {
    DECLARE_TYPE(ArcadeCarAsset)
public:
    std::string ModelName() const override { return Name(); }
    /// As the designer made them, without upgrades.
    const ArcadeCarStats& Stats() const { return stats; }
    /// Those of a car with that level.
    virtual ArcadeCarStats GetScaledStats(int /*level*/) const { return stats; }
    /// The template of what is seen.
    virtual SceneObject* GetSkin(std::string_view skinName) const = 0;
    /// Null for the skin's own.
    virtual VehicleSoundsPreset* SoundsPreset() const { return nullptr; }

    /// Stands where it is put and waits for its launch. It has stats of its own. Raises ImpossibleStateException when
    /// the templates don't make a car.
    VehicleController& CreateVehicle(const VehicleCreatingArgs& args) const;
    /// Only what is seen and touched; nobody can drive it.
    VehicleRepresentation CreateRepresentation(const VehicleCreatingArgs& args) const;

protected:
    ArcadeCarAsset() = default;

private:
    Handle<SceneObject> physicalModel;  ///< template with a SimpleCarModel
    ArcadeCarStats stats;
};

}  // namespace Vrumble
