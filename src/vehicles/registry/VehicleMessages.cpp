/*
 * Announces the player's car, then its position each time it has moved far enough. One shared
 * `Watch` holds the car, the position raised last and the subscription to frames. `RegisterPlayer`
 * swaps the car, and `OnFrame` measures it against that position. The log of vehicles is made at
 * its first use.
 */
#include "vehicles/registry/VehicleMessages.h"

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "engine/scene/Transform.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {
namespace {

float moveDistance = 15;  ///< m

/// Follows one car until the next takes its place.
struct Watch {
    Handle<VehicleController> vehicle;
    Vector3 lastPosition;
    Disposable frames;

    void Report() {
        lastPosition = vehicle->GetTransform().Position();
        VehicleMessages::PlayerMoved().RaiseGuarded(lastPosition);
    }
    void OnFrame() {
        // The handle is null once the car is gone, and the watch then ends its own subscription.
        if (!vehicle) return frames.Dispose();
        // Measured in a straight line: at 15, a car circling within 15 m of the last position
        // raises nothing.
        if ((vehicle->GetTransform().Position() - lastPosition).Length() > moveDistance) Report();
    }
};

Watch& GetWatch() {
    static FirstUse<Watch> watch;
    return watch;
}

}  // namespace

void VehicleMessages::RegisterPlayer(VehicleController& vehicle) {
    Watch& watch = GetWatch();
    watch.frames.Dispose();
    watch.vehicle = &vehicle;
    PlayerAppeared().RaiseGuarded(vehicle);
    watch.Report();
    // Comes after `Report`, so that the first frame already has this car's position to compare
    // with.
    watch.frames = Streams::EveryFrame().Subscribe([&watch](Unit) { watch.OnFrame(); });
}

Event<VehicleController&>& VehicleMessages::PlayerAppeared() {
    static FirstUse<Event<VehicleController&>> appeared;
    return appeared;
}

Event<Vector3>& VehicleMessages::PlayerMoved() {
    static FirstUse<Event<Vector3>> moved;
    return moved;
}

void VehicleMessages::SetMoveDistance(float value) {
    moveDistance = value;
}

void VehicleMessages::LogMessage(const std::string& message, LogType type) {
    static Log& log = []() -> Log& {
        Log& result = *FirstUse<Log>("vehicles", Log::Options::Create_16KB());
        result.SetWriteInstantly(false);
        return result;
    }();
    log.AddLines(type, {message});
}

}  // namespace Vrumble
