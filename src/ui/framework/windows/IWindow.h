#pragma once

#include <string>

#include "core/Vrumble.h"
#include "ui/framework/views/IView.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

/// A view with a place on the screen.
class IUIView : public IView<> {
public:
    virtual RectTransform& GetRectTransform() const = 0;
};

class IWindow : public IUIView {
public:
    /// What analytics and the tables of unlocks call it.
    virtual std::string WindowName() const = 0;
};

/// What a window has besides that WindowsProvider makes.
class IProvidableWindow {
public:
    virtual ~IProvidableWindow() = default;
    /// A window covers those of a lower priority.
    virtual int Priority() const = 0;
};

}  // namespace Vrumble
