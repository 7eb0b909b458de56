#pragma once

#include <memory>

#include "engine/scene/Handle.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class LabeledIcon;

/// A label to press. What it says is written in its template.
class ClickableLabelView : public View<std::shared_ptr<const IShowable>> {
    DECLARE_TYPE(ClickableLabelView)
public:
    /// Raised when the button has shown the press.
    Event<>& Clicked() { return clicked; }
    LabeledIcon* Label() const { return _label; }

protected:
    void OnInit() override;
    void OnDisposing() override;
    void OnAssign(const std::shared_ptr<const IShowable>&) override {}
    /// Called within the press itself.
    virtual void OnClick() {}

private:
    Handle<LabeledIcon> _label;
    Handle<Button> _button;
    Event<> clicked;
};

}  // namespace Vrumble
