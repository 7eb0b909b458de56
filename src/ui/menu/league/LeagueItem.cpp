/*
 * Keeps a badge's state in its graphics instead of separate flags: a disabled fader means current,
 * an active mark means done. The two are independent, so marking a badge as done doesn't fade it.
 */
#include "ui/menu/league/LeagueItem.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"

namespace Vrumble {

DEFINE_TYPE(LeagueItem, BASES(LabeledIcon) FIELDS(rewardIcon, fader, doneMark))

bool LeagueItem::IsCurrent() const {
    return !fader->IsEnabled();
}

void LeagueItem::SetFaderEnabled(bool value) {
    fader->SetEnabled(value);
}

bool LeagueItem::IsDone() const {
    return doneMark->Owner().IsActiveSelf();
}

void LeagueItem::SetAsDone() {
    doneMark->Owner().SetActive(true);
}

void LeagueItem::SetRewardIconSprite(Sprite* value) {
    // Badges without a reward icon ignore the sprite, so callers needn't tell them apart.
    if (rewardIcon) rewardIcon->SetSprite(value);
}

void LeagueItem::ShowItem(Sprite* rewardIconSprite, const IShowable& showable) {
    SetRewardIconSprite(rewardIconSprite);
    Show(showable);
}

}  // namespace Vrumble
