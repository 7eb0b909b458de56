#pragma once

#include <string_view>

#include "engine/scene/Handle.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

class VehicleSoundsPreset;
struct VehicleRepresentation;

/// Any car that drives as players like it.
class ArcadeCarAsset : public VehicleAsset {
    DECLARE_TYPE(ArcadeCarAsset)
public:
    /// As the designer made them, without upgrades.
    const ArcadeCarStats& Stats() const { return stats; }
    /// The car's stats at an upgrade level.
    virtual ArcadeCarStats GetScaledStats(int /*level*/) const { return stats; }
    /// The template of what is seen.
    virtual SceneObject* GetSkin(std::string_view skinName) const = 0;
    /// Null for the skin's own.
    virtual VehicleSoundsPreset* SoundsPreset() const { return nullptr; }

    VehicleController& CreateVehicle(const VehicleCreatingArgs& args) const override;
    /// Only what is seen and touched; nobody can drive it.
    VehicleRepresentation CreateRepresentation(const VehicleCreatingArgs& args) const;

protected:
    ArcadeCarAsset() = default;

private:
    Handle<SceneObject> physicalModel;  ///< template with a SimpleCarModel
    ArcadeCarStats stats;
};

}  // namespace Vrumble
