#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Tells a new player who has crashed for the first time that there is another car. It goes when that is taken.
class FirstDeathWindow final : public View<> {
    DECLARE_TYPE(FirstDeathWindow)
public:
    Button* OkButton() const { return okButton; }
    Event<>& OkClicked() { return okClicked; }

protected:
    void OnInit() override;

private:
    void Take();

    Handle<Button> okButton;
    Event<> okClicked;
};

}  // namespace Vrumble
