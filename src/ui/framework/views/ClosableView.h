#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class CustomButton;

/// A view that the player can close.
class ClosableView : public View<> {
    DECLARE_TYPE(ClosableView)
public:
    void Show() { ViewExtensions::ShowUnsafe(*this); }

protected:
    void OnInit() override;

private:
    void Close() { ViewExtensions::Hide(this); }

    Handle<Button> closeButton;
    Handle<CustomButton> alterCloseButton;  ///< may be missing; such as the free room around the view
};

}  // namespace Vrumble
