/*
 * Passes an event to two services and then runs the event's own actions. A null reference error
 * from the app events is caught and reported, so that the analytics and the actions still get
 * their turn.
 */
#include "app/analytics/EventManager.h"

#include <set>

#include "app/analytics/EventParams.h"
#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/AppEvents.h"

namespace Vrumble {
namespace {

std::vector<EventParams>& WaitingEvents() {
    static FirstUse<std::vector<EventParams>> events;
    return events;
}

/// Reports the first failure of each event name.
void ReportFailure(const EventParams& event) {
    static FirstUse<std::set<std::string>> erroredArgs;
    static FirstUse<Log> eventLogger("analytics_errors", Log::Options::Create_8KB());
    // The second member is false for a name already in the set, so a later failure of that event
    // goes unreported even if its parameters differ.
    if (!erroredArgs->insert(event.Name()).second) return;
    eventLogger->AddLines({event.Name() + " catched NRE. parameters:", event.DictToString()});
}

}  // namespace

void EventManager::Log(EventParams& event) {
    try {
        // Only this call is guarded. An exception of another type, or one from the analytics or an
        // action, reaches the caller.
        LogFBEvent(event.Name(), event.ValueToSum(), event.Parameters());
    } catch (const NullReferenceError&) {
        ReportFailure(event);
    }
    Services::Analytics::Current().SendEvent(event.Name(), event.Parameters());
    // Actions come last, so a parameter that one of them adds is too late for both sends above.
    event.InvokeLogAction();
}

void EventManager::LogFBEvent(const std::string& name, std::optional<float> valueToSum,
                              const Services::Values& parameters) {
    auto& service = Services::AppEvents::Current();
    // Until the service has started, events for it are dropped here, not queued.
    if (service.IsStarted()) service.SendEvent(name, valueToSum, parameters);
}

void EventManager::ReleaseAll() {
    WaitingEvents().clear();
}

Routine EventManager::ReleaseRoutine(int maxIterations, bool preWait) {
    if (preWait) co_await NextFrame();
    for (int i = 0; i < maxIterations && !WaitingEvents().empty(); ++i) {
        WaitingEvents().pop_back();
        co_await NextFrame();
    }
}

}  // namespace Vrumble
