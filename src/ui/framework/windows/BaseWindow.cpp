/*
 * Tells a window's name from its reflected type and its place from its transform.
 */
#include "ui/framework/windows/BaseWindow.h"

#include "engine/base/Error.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(BaseWindow, BASES(DisposableBehaviour))

std::string BaseWindow::WindowName() const {
    return std::string(GetType().name);
}

RectTransform& BaseWindow::GetRectTransform() const {
    RectTransform* rect = RectTransform::From(&GetTransform());
    // Callers get a reference and needn't check for null.
    if (!rect) throw InvalidOperationError("The window \"" + Name() + "\" needs a RectTransform");
    return *rect;
}

}  // namespace Vrumble
