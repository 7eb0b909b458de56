/*
 * Calls an operation of a component by its name after some game time, once or again and again.
 * Begin makes a PendingCall, which enters itself in a map by the target's id and sets a timer, and
 * gives the target a Disposable for it. Cancelling and asking go through the same map, and an
 * ended call is no longer in it.
 */
#include "engine/time/DelayedCalls.h"

#include <map>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/events/EventList.h"
#include "engine/events/Timers.h"
#include "engine/scene/Component.h"

namespace Engine {
namespace {

class PendingCall;
using CallsByTarget = std::multimap<ObjectId, std::shared_ptr<PendingCall>>;

CallsByTarget& AllCalls() {
    static FirstUse<CallsByTarget> calls;
    return calls;
}

class PendingCall final : public Disposable::Target, public std::enable_shared_from_this<PendingCall> {
public:
    PendingCall(BoundCall call, std::optional<std::int64_t> period) : call(std::move(call)), period(period) {}

    void Start(std::int64_t ticks) {
        // shared_from_this needs a shared_ptr that already owns the call, so this can't be done in
        // the constructor.
        place = AllCalls().emplace(call.target.Id(), shared_from_this());
        pending = true;
        Wait(ticks);
    }

    void End() override {
        // End may come from the timer, a cancel or the target's Disposable. Just the first one
        // acts; erasing the same place twice would be undefined.
        if (!std::exchange(pending, false)) return;
        timer.Dispose();
        AllCalls().erase(place);
    }
    bool HasEnded() const override { return !pending; }

    const std::string& Operation() const { return call.operation; }

private:
    void Wait(std::int64_t ticks) {
        // The timer's function shares ownership of the call, so the call outlives its map entry if
        // need be.
        timer = Timers::Set(TimerClock::GameTime, Timers::Now(TimerClock::GameTime) + ticks,
                            [self = shared_from_this()] { self->Invoke(); });
    }

    void Invoke() {
        // The next wait is set, or the single call ended, before the operation runs. So an
        // operation that cancels itself stops the new timer, and one that schedules itself again
        // adds a fresh call. During a single call, IsPending no longer counts it.
        if (period) {
            Wait(*period);
        } else {
            End();
        }
        call.Invoke(nullptr, nullptr);
    }

    BoundCall call;
    std::optional<std::int64_t> period;  ///< in ticks; none for a single call
    Disposable timer;
    // Iterators of a multimap stay valid while other entries come and go, so End can erase its own
    // entry without a search.
    CallsByTarget::iterator place;
    bool pending = false;
};

void Begin(Component& target, const std::string& operation, double seconds, std::optional<std::int64_t> period) {
    const auto call = std::make_shared<PendingCall>(BoundCall(&target, operation, ""), period);
    call->Start(Timers::Ticks(seconds));
    target.Own(Disposable(call));
}

/// A copy, since ending a call takes it off the list.
std::vector<std::shared_ptr<PendingCall>> CallsOf(const Component& target) {
    std::vector<std::shared_ptr<PendingCall>> result;
    const auto [first, last] = AllCalls().equal_range(target.Id());
    for (auto next = first; next != last; ++next) result.push_back(next->second);
    return result;
}

}  // namespace

void DelayedCalls::Schedule(Component& target, const std::string& operation, double seconds) {
    Begin(target, operation, seconds, std::nullopt);
}

void DelayedCalls::Repeat(Component& target, const std::string& operation, double seconds, double period) {
    Begin(target, operation, seconds, Timers::Ticks(period));
}

// Ends all calls of that name on the target, single and repeating alike; with none, nothing
// happens.
void DelayedCalls::Cancel(const Component& target, const std::string& operation) {
    for (const auto& call : CallsOf(target))
        if (call->Operation() == operation) call->End();
}

void DelayedCalls::CancelAll(const Component& target) {
    for (const auto& call : CallsOf(target)) call->End();
}

bool DelayedCalls::IsPending(const Component& target, const std::string& operation) {
    for (const auto& call : CallsOf(target))
        if (call->Operation() == operation) return true;
    return false;
}

bool DelayedCalls::IsAnyPending(const Component& target) {
    return AllCalls().contains(target.Id());
}

}  // namespace Engine
