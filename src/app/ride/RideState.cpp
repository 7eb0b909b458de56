/*
 * Holds the shared ride state and the event for its results.
 */
#include "app/ride/RideState.h"

#include "engine/base/FirstUse.h"

namespace Vrumble {

std::string RideState::NameOf(const Asset* mode) {
    return std::string(mode ? mode->GetType().name : "(none)");
}

RideState& RideState::Current() {
    static FirstUse<RideState> state;
    // Runs on each call, so writers must set the mode before other values, or lose them.
    if (!state->mode) *state = {};
    return state;
}

Event<>& RideState::ResultsShown() {
    static FirstUse<Event<>> shown;
    return shown;
}

}  // namespace Vrumble
