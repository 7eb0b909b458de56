#pragma once

#include <utility>

namespace Engine {

/// One object for the whole process: made when it is first asked for, and never destroyed, so that other objects can
/// use it up to the very end. It is a static of the function that hands it out:
///
///     Event<>& Money::Changed() {
///         static FirstUse<Event<>> changed;
///         return changed;
///     }
///
/// A class with a private constructor makes it a friend.
template <class T>
class FirstUse {
public:
    constexpr FirstUse() : make(&MakeDefault) {}
    template <class... Arguments>
    explicit FirstUse(Arguments&&... arguments) : object(new T(std::forward<Arguments>(arguments)...)) {}
    FirstUse(const FirstUse&) = delete;

    T& operator*() {
        if (!object) object = make();
        return *object;
    }
    T* operator->() { return &**this; }
    operator T&() { return **this; }

    /// Makes the object and has it filled, once. It is published before it is filled: what the filling runs may ask for
    /// it too, and finds it as it is by then. When the filling fails, the next use tries again with a new object.
    template <class Fill>
    T& Get(Fill&& fill) {
        if (object) return *object;
        object = make();
        T& made = *object;
        try {
            fill(made);
        } catch (...) {
            object = nullptr;
            throw;
        }
        return made;
    }

private:
    static T* MakeDefault() { return new T(); }

    T* (*make)() = nullptr;  ///< null when the object was made from arguments
    T* object = nullptr;
};

}  // namespace Engine
