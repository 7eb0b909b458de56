#pragma once

#include <memory>
#include "engine/events/Disposable.h"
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
    const IDrivingInputSource& Source() const { return source; }
    /// The source has to last as long as the vehicle, or to know its own end.
    void SetSource(IDrivingInputSource value) { source = std::move(value); }
    /// Null before `TakeControl`.
    VehicleController* Vehicle() const;

    /// Drives that vehicle from its next start on, and lets go of the one before.
    void TakeControl(VehicleController& value);
    /// Lets go of the wheel until the next start.
    void Dispose();

protected:
    /// Before the engine's step, so that the car answers in the frame of the press.
    void OnPhysicsStep() override;

private:
    Handle<VehicleController> vehicle;
    IDrivingInputSource source;
    DisposableSet vehicleEvents;
    bool isDriving = false;
};

namespace RiderExtensions {

Rider& CreateRider(VehicleController& vehicle, IDrivingInputSource source);
/// The rider chases the player, unless the provider names another target.
Rider& CreateAIRider(VehicleController& vehicle, const AIDemeanor& demeanor,
                     std::shared_ptr<ITargetProvider> targetProvider = nullptr);

}  // namespace RiderExtensions

namespace DriveInputSources {

/// What the player's fingers and keys say in this frame.
DrivingInput PlayerInput();

}  // namespace DriveInputSources

}  // namespace Vrumble
