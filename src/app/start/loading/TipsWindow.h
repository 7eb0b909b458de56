#pragma once

#include "app/start/loading/TipsSettings.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

namespace UI {

/// Shows one of the tips, any at first; the player can leaf through them. Without tips it hides.
class TipsWindow final : public View<std::vector<Tips::Tip>> {
public:
    DECLARE_TYPE(TipsWindow)

    void PrevTip() { Turn(-1); }
    void NextTip() { Turn(1); }

protected:
    void OnInit() override;
    void OnAssign(const std::vector<Tips::Tip>&) override {}
    void OnShow() override;

private:
    void Turn(int step);
    void DisplayTip();

    LocalizableString headerPrefix;  ///< "" for none
    Color headerColor = Color::White();
    Handle<TextGUI> header;
    Handle<TextGUI> description;
    Handle<SpriteImage> tipImage;
    Handle<Button> prevTip;
    Handle<Button> nextTip;

    int index = 0;
};

}  // namespace UI
}  // namespace Vrumble
