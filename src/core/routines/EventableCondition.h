#pragma once

#include <functional>
#include <optional>

#include "core/Vrumble.h"
#include "engine/events/Stream.h"

namespace Vrumble {

using Condition = std::function<bool()>;
template <class T>
using GenericCondition = std::function<bool(T)>;

/// A condition that can be asked, and a stream that tells when it may have changed.
class EventableCondition {
public:
    EventableCondition(std::optional<Stream<bool>> container, Condition condition)
        : condition(std::move(condition)), container(std::move(container)) {}

    /// Sends the condition's result at each value of the other stream.
    template <class T>
    static EventableCondition CreateFromObservable(const Stream<T>& other, Condition condition) {
        return {other.Map([condition](const T&) { return condition(); }), condition};
    }

    /// Whether it has a stream.
    bool IsValid() const { return container.has_value(); }
    Disposable Subscribe(Observer<bool> observer) const {
        return container ? container->Subscribe(std::move(observer)) : Disposable();
    }

    const Condition condition;

private:
    std::optional<Stream<bool>> container;
};

}  // namespace Vrumble
