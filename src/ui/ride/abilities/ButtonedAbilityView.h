#pragma once

#include "engine/scene/Handle.h"
#include "ui/ride/abilities/AbilityView.h"

namespace Engine {
class Button;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

/// A button that uses the ability, whenever that is available.
class ButtonedAbilityView : public AbilityView {
    DECLARE_TYPE(ButtonedAbilityView)
public:
    Button* UseButton() const { return useButton; }
    /// Does nothing in a pause.
    virtual void Use();

protected:
    void Entry() override;
    void UpdateView() override;

private:
    Handle<Button> useButton;
    bool useAbilityIcon = false;  ///< in place of the template's own
    Handle<SpriteImage> icon;
};

}  // namespace Vrumble
