#pragma once

#include <string_view>
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"

namespace Vrumble {

class DamageableVehicleRepresentation;
class VehicleSoundsPreset;

/// Whatever a vehicle on wheels can be made from.
class CarAsset : public VehicleAsset {
    DECLARE_TYPE(CarAsset)
public:
    /// The model on its physical template; null when there is none.
    const VehiclePhysicalModel* PhysicalModel() const;
    /// The template of what is seen.
    virtual SceneObject* GetSkin(std::string_view skinName) const = 0;
    SceneObject* DefaultView() const { return GetSkin(""); }
    /// Null for the skin's own.
    virtual VehicleSoundsPreset* SoundsPreset() const { return nullptr; }

    /// Makes only what is seen and touched; nobody can drive it.
    VehicleRepresentation CreateRepresentation(const VehicleCreatingArgs& args) const;
    /// A parked car without weapons, which the first touch wrecks.
    DamageableVehicleRepresentation& CreateDamageableRepresentation(const Placement& place) const;

protected:
    CarAsset() = default;

private:
    Handle<SceneObject> physicalModel;  ///< template with a SimpleCarModel
};

}  // namespace Vrumble
