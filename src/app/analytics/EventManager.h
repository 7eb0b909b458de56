#pragma once

#include <optional>
#include <string>

#include "core/Vrumble.h"
#include "engine/platform/services/Service.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class EventParams;

/// Hands events to the services that collect them.
class EventManager {
public:
    /// Sends the event to the app events, when they are ready, and to the analytics; then the event's own actions run.
    /// Doesn't ask which build the event is meant for.
    static void Log(EventParams& event);
    static void Log(EventParams&& event) { Log(event); }

    /// Sends an event to the app-events service only.
    static void LogFBEvent(const std::string& name, std::optional<float> valueToSum,
                           const Services::Values& parameters);

    // Events can also be made to wait. Nobody does so yet, so there are none to release.

    static void LogInternal(const EventParams&) {}
    static void ReleaseAll();
    /// Sends one event in each frame, after a first frame of waiting if wished.
    static Routine ReleaseRoutine(int maxIterations, bool preWait);
};

}  // namespace Vrumble
