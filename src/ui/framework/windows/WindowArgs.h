/*
 * Carries the data a window is to show, together with the events raised when it has been shown or
 * hidden. Code that needs just the events works with WindowArgs<>, the base of each typed version;
 * Create makes a typed object from the data alone.
 */
#pragma once

#include <memory>
#include <utility>

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

template <class TData = void>
class WindowArgs;

/// What a window is to show, and who wants to know when it has.
template <>
class WindowArgs<> {
public:
    virtual ~WindowArgs() = default;

    Event<>& WindowShowed() { return windowShowed; }
    Event<>& WindowHided() { return windowHided; }
    void OnWindowShowed() { windowShowed.Raise(); }
    void OnWindowHided() { windowHided.Raise(); }

    template <class TData>
    static std::unique_ptr<WindowArgs<TData>> Create(TData data) {
        return WindowArgs<TData>::Create(std::move(data));
    }

protected:
    WindowArgs() = default;

private:
    Event<> windowShowed;
    Event<> windowHided;
};

template <class TData>
class WindowArgs : public WindowArgs<> {
public:
    TData Data;

    // WindowArgs has a protected constructor, which make_unique can't reach, so the nested class
    // with a public one is made instead.
    static std::unique_ptr<WindowArgs> Create(TData data) { return std::make_unique<DummyWindowArgs>(std::move(data)); }

protected:
    explicit WindowArgs(TData data) : Data(std::move(data)) {}

private:
    class DummyWindowArgs;
};

template <class TData>
class WindowArgs<TData>::DummyWindowArgs final : public WindowArgs {
public:
    explicit DummyWindowArgs(TData data) : WindowArgs(std::move(data)) {}
};

}  // namespace Vrumble
