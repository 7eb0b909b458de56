/*
 * Holds a subscription to the physics steps between start and stop, and stops by itself once the
 * model is no longer valid.
 */
#include "vehicles/driving/VehicleEngine.h"

#include "engine/events/Streams.h"

namespace Vrumble {

void VehicleEngine::Start() {
    if (isRunning || !CanStart()) return;
    isRunning = true;
    processes.Add(Streams::EveryPhysicsStep().Subscribe([this](Unit) {
        if (IsValidModel()) {
            OnPhysicsStep(drivingInput);
        } else {
            Stop();
        }
    }));
    OnStart();
}

void VehicleEngine::Stop() {
    if (!isRunning) return;
    // Comes first, so that a `Stop` called from `OnStop` or a `Stopped` handler returns at once.
    isRunning = false;
    processes.Clear();
    OnStop();
    stopped.Raise();
}

}  // namespace Vrumble
