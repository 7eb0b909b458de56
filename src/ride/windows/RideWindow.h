#pragma once

#include <string_view>

#include "engine/scene/Handle.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

/// A window that the ride needs and somebody else writes: the ride knows it by its class name and by what it can do.
template <class TWindow>
struct RideWindow {
    /// The window's template is "Prefabs/UI/" and the name of its class. Empty when there is no such window.
    static RideWindow Create(std::string_view className, Transform& parent) {
        const TypeInfo* type = FindType(className);
        SimpleWindow* window = type ? SimpleWindow::LoadAndCreate(*type, parent) : nullptr;
        return {window, dynamic_cast<TWindow*>(window)};
    }

    explicit operator bool() const { return Get(); }
    TWindow* Get() const { return own; }
    TWindow* operator->() const { return own.operator->(); }

    Handle<SimpleWindow> window;
    Handle<TWindow> own;
};

}  // namespace Vrumble
