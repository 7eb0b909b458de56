/*
 * Shows one day of the bonus strip: the reward's text and icon come from the data, while the state
 * picks background, highlight, lock and check. SetData goes through Show, which writes the same
 * icon that SetState may replace with the check. So the data has to be set before the state, or
 * the reward's icon would cover the check.
 */
#include "ui/menu/objectives/DailyRewardItem.h"

#include <utility>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(DailyRewardItem, BASES(ClaimableItemView<Handle<BaseScriptableReward>>)
                                 FIELDS(label, labelCount, icon, background, lockIcon, highlight, openedBGSprite,
                                        claimedBGSprite, claimedMark))

void DailyRewardItem::SetData(Handle<BaseScriptableReward> value) {
    data = value;
    if (data) Show(*data);
}

void DailyRewardItem::Show(const IShowable& showable) {
    labelCount->SetText(showable.Info());
    SetIconSprite(showable.GetIcon());
}

void DailyRewardItem::SetState(ClaimableState state) {
    // The template's own background serves as the locked look. It is read on the first call,
    // before SetStyle below replaces it.
    if (!lockedBGSprite) lockedBGSprite = background->Style();
    // The previous state is read back from the widgets, so this must run before they are switched.
    // Opened then Claimed gives wasOpen true and no check; Locked then Claimed gives the check and
    // hides the count.
    const bool wasOpen = highlight->IsEnabled() && !lockIcon->IsEnabled();
    const bool isTicked = state == ClaimableState::Claimed && !wasOpen;
    if (isTicked) SetIconSprite(claimedMark);
    labelCount->Owner().SetActive(!isTicked);
    highlight->SetEnabled(state == ClaimableState::Opened);
    lockIcon->SetEnabled(state == ClaimableState::Locked);
    background->SetStyle(state == ClaimableState::Opened    ? openedBGSprite
                         : state == ClaimableState::Claimed ? claimedBGSprite
                                                            : lockedBGSprite);
}

std::string DailyRewardItem::LabelText() const {
    return label->GetText();
}

void DailyRewardItem::SetLabelText(std::string value) {
    label->SetText(std::move(value));
}

std::string DailyRewardItem::LabelCount() const {
    return labelCount->GetText();
}

Sprite* DailyRewardItem::IconSprite() const {
    return icon->GetSprite();
}

void DailyRewardItem::SetIconSprite(Sprite* value) {
    icon->SetSprite(value);
}

}  // namespace Vrumble
