#pragma once

#include <string>

#include "economy/assets/BaseScriptableReward.h"
#include "engine/scene/Handle.h"
#include "ui/framework/icons/ILabeledIcon.h"
#include "ui/framework/lists/ItemView.h"

namespace Engine {
class Graphic;
class Panel;
class PanelStyle;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class TextGUI;

/// One day in the strip of the daily bonus window. Its template has the locked look.
class DailyRewardItem final : public ClaimableItemView<Handle<BaseScriptableReward>>, public ILabeledIcon {
    DECLARE_TYPE(DailyRewardItem)
public:
    void SetData(Handle<BaseScriptableReward> value) override;
    void Show(const IShowable& showable) override;
    /// A day that is claimed while it is open keeps its icon; all other claimed days get a check.
    void SetState(ClaimableState state) override;

    /// Names the day.
    std::string LabelText() const override;
    void SetLabelText(std::string value) override;
    std::string LabelCount() const;
    Sprite* IconSprite() const override;
    void SetIconSprite(Sprite* value) override;

private:
    Handle<TextGUI> label;
    Handle<TextGUI> labelCount;
    Handle<SpriteImage> icon;
    Handle<Panel> background;
    Handle<Graphic> lockIcon;
    Handle<Graphic> highlight;
    Handle<PanelStyle> openedBGSprite;
    Handle<PanelStyle> claimedBGSprite;
    Handle<Sprite> claimedMark;

    Handle<PanelStyle> lockedBGSprite;
};

}  // namespace Vrumble
