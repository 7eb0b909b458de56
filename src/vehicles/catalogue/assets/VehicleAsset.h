#pragma once

#include "engine/assets/Asset.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/VehicleCreatingArgs.h"

namespace Vrumble {

class VehicleController;
struct CopAIMetadata;

/// Whatever a vehicle can be made from. The asset's name is the vehicle's model name.
class VehicleAsset : public Asset, public IVehicleInfo {
    DECLARE_TYPE(VehicleAsset)
public:
    std::string ModelName() const override { return Name(); }

    /// Stands where it is put and waits for its launch; nobody has registered it. It has stats of its own. Raises
    /// ImpossibleStateException when the templates don't make a vehicle.
    virtual VehicleController& CreateVehicle(const VehicleCreatingArgs& args) const = 0;

    /// Null for what the police don't drive.
    virtual const CopAIMetadata* CopMetadata() const { return nullptr; }

protected:
    VehicleAsset() = default;
};

}  // namespace Vrumble
