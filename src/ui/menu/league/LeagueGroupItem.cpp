/*
 * Shows a group's title, badge icons and top prize, and marks its badges by the player's progress.
 * ShowData fills in the content, while the other setters touch only the marks. The marking relies
 * on Items listing the badges from low to top.
 */
#include "ui/menu/league/LeagueGroupItem.h"

#include <memory>

#include "economy/display/RewardPreview.h"
#include "scoring/league/LeagueGroup.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/league/LeagueItem.h"

namespace Vrumble {

DEFINE_TYPE(LeagueGroupItem, BASES(UiPart) FIELDS(title, lowItem, middleItem, topItem))

std::array<LeagueItem*, 3> LeagueGroupItem::Items() const {
    return {lowItem, middleItem, topItem};
}

void LeagueGroupItem::ShowData(const LeagueGroup& group, bool isPassed) {
    title->SetText(group.name);
    title->SetColor(group.color);
    lowItem->SetIconSprite(group.lowIcon);
    middleItem->SetIconSprite(group.middleIcon);
    topItem->SetIconSprite(group.topIcon);
    const auto prize = std::make_shared<UniqueReward>(group.topPrize);
    topItem->SetRewardIconSprite(isPassed ? prize->GetIcon() : RewardPreview::Of(prize)->GetIcon());
}

void LeagueGroupItem::ShowItemAsActive(int level) {
    // The remainder turns a level into a place within its group: if a group counts 3 levels, level
    // 7 gives 1, so the low badge is done and the middle one current.
    const auto active = std::size_t(level % LeagueGroup::kCount);
    // Badges above the active one aren't touched and keep the state they had.
    for (std::size_t i = 0; i <= active; ++i) {
        if (i < active) Items()[i]->SetAsDone();
        Items()[i]->SetCurrent(i == active);
    }
}

void LeagueGroupItem::SetAllFaded() {
    for (LeagueItem* item : Items()) item->SetCurrent(false);
}

void LeagueGroupItem::FadeAllAndMarkAsDone() {
    SetAllFaded();
    for (LeagueItem* item : Items()) item->SetAsDone();
}

}  // namespace Vrumble
