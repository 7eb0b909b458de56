#pragma once

#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

/// Knows the screen that is shown and the one before.
class ScreenHolder : public Component {
    REFLECT_CLASS(ScreenHolder, BASES(Component))

    SimpleWindow* Prev() const { return prev; }
    void SetPrev(SimpleWindow* value) { prev = value; }
    SimpleWindow* Current() const { return current; }
    void SetCurrent(SimpleWindow* value) { current = value; }
    void Show() {}

protected:
    ScreenHolder() = default;

private:
    Handle<SimpleWindow> prev;
    Handle<SimpleWindow> current;
};

}  // namespace Vrumble
