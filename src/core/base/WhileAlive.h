#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// An action for callbacks that may come late: once the object is gone it does nothing.
///
///     OnClickUseFadeDuration(okButton, WhileAlive(*this, &DialogWindow::Ok));
///
/// `action` is a method of the object, or a function that needn't take the object.
template <class T, class F>
auto WhileAlive(T& object, F action) {
    return [object = Handle<T>(&object), action = std::move(action)]<class... Args>(Args&&... args) mutable {
        T* alive = object;
        if (!alive) return;
        if constexpr (std::is_invocable_v<F&, Args...>) {
            action(std::forward<Args>(args)...);
        } else if constexpr (std::is_invocable_v<F&>) {
            action();
        } else if constexpr (std::is_invocable_v<F&, T&>) {
            std::invoke(action, *alive);
        } else {
            std::invoke(action, *alive, std::forward<Args>(args)...);
        }
    };
}

}  // namespace Vrumble
