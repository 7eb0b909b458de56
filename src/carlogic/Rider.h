#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

class AIDemeanor;
class ITargetProvider;
class VehicleController;

/// Drives a vehicle from each start until it is turned off. It sits on the vehicle's object and needs no owner.
class Rider final : public Component {
    DECLARE_TYPE(Rider)
public:
    /// The source has to last as long as the vehicle, or to know its own end.
    static Rider& Create(VehicleController& vehicle, DrivingInputSource source);
    /// The rider chases the player, unless the provider names another target.
    static Rider& CreateAIRider(VehicleController& vehicle, const AIDemeanor& demeanor,
                                std::shared_ptr<ITargetProvider> targetProvider = nullptr);

    /// Lets go of the wheel until the next start.
    void Dispose();

protected:
    void OnFrame() override;

private:
    Handle<VehicleController> vehicle;
    DrivingInputSource source;
    bool isDriving = false;
};

}  // namespace Vrumble
