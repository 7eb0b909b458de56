#pragma once

#include <string>

namespace Engine {

class Component;

/// Calls to operations of a component's type table, by name and after some game time. They come also while the
/// object is inactive, and end with the component.
class DelayedCalls {
public:
    /// Raises DataError when the component has no such operation.
    static void Schedule(Component& target, const std::string& operation, double seconds);
    /// First after `seconds`, then whenever `period` has passed since the last call.
    static void Repeat(Component& target, const std::string& operation, double seconds, double period);

    static void Cancel(const Component& target, const std::string& operation);
    static void CancelAll(const Component& target);

    /// Whether another call is to come.
    static bool IsPending(const Component& target, const std::string& operation);
    static bool IsAnyPending(const Component& target);
};

}  // namespace Engine
