#pragma once

#include <memory>
#include <type_traits>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"

namespace Vrumble {

// Listeners that remove themselves. Conditions and calls may take the event's values or none.

template <class F, class... Args>
decltype(auto) CallWithFitting(F& function, Args&... args) {
    if constexpr (std::is_invocable_v<F&, Args&...>) {
        return function(args...);
    } else {
        return function();
    }
}

/// Removes itself after a call when the condition holds then.
template <class... Args, class Condition, class Call>
Disposable AddRemovableListener(EventList<Args...>& event, Condition removeCondition, Call call) {
    const auto listener = std::make_shared<Disposable>();
    *listener = event.Add([=](Args... args) mutable {
        CallWithFitting(call, args...);
        if (CallWithFitting(removeCondition, args...)) listener->Dispose();
    });
    return *listener;
}

template <class... Args, class Call>
Disposable AddSingleTimeListener(EventList<Args...>& event, Call call) {
    return AddRemovableListener(
        event, [] { return true; }, call);
}

/// Hears the event only when the condition holds, the first time alone unless told otherwise.
template <class... Args, class Condition, class Call>
Disposable AddConditionedListener(EventList<Args...>& event, Condition condition, Call call, bool callOnce = true) {
    const auto listener = std::make_shared<Disposable>();
    *listener = event.Add([=](Args... args) mutable {
        if (!CallWithFitting(condition, args...)) return;
        CallWithFitting(call, args...);
        if (callOnce) listener->Dispose();
    });
    return *listener;
}

/// Calls at once when the condition holds already, else at the first event at which it does. Neither takes a value.
template <class... Args, class Condition, class Call>
Disposable AddConditionedListenerWithPreCheck(EventList<Args...>& event, Condition condition, Call call) {
    if (!condition()) return AddConditionedListener(event, condition, call);
    call();
    return {};
}

}  // namespace Vrumble
