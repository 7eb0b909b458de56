#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "ui/framework/windows/IWindow.h"

namespace Vrumble {

/// What every screen, pop-up and dialog is.
class BaseWindow : public DisposableBehaviour, public IWindow {
    DECLARE_TYPE(BaseWindow)
public:
    /// The name of its class.
    std::string WindowName() const override;
    RectTransform& GetRectTransform() const final;

protected:
    BaseWindow() = default;
};

}  // namespace Vrumble
