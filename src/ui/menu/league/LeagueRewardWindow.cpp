/*
 * Fills a window with a message, one or two rewards and, if wanted, the player's row, and takes it
 * down when it is closed. Both forms of Init need at least one reward, because the last entry is
 * read without a check.
 */
#include "ui/menu/league/LeagueRewardWindow.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "scoring/league/LeagueContestant.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/rating/VrumbleRankItem.h"

namespace Vrumble {

DEFINE_TYPE(LeagueRewardWindow,
            BASES(EventableWindow) FIELDS(title, leagueIcon, rewardLabel, topPrizeLabel, item) CALLS(Gain))

void LeagueRewardWindow::OnInit() {
    AddToThis(NavigationOverlay::RegisterBlockerView(this));
}

void LeagueRewardWindow::Init(const ShowableRewardList& gained, const std::string& message) {
    title->SetText(message);
    rewardLabel->Show(*gained.back());
    // With a single entry, front and back are the same reward, so the second label is hidden
    // rather than repeating it. With two, the first goes here and the second to the label above.
    topPrizeLabel->Owner().SetActive(gained.size() > 1);
    if (gained.size() > 1) topPrizeLabel->Show(*gained.front());
    item->Owner().SetActive(false);
}

void LeagueRewardWindow::Init(int place, const LeagueContestant& contestant, const ShowableRewardList& gained,
                              const std::string& message) {
    // Has to come first: the shorter Init hides the row, which is then switched on again.
    Init(gained, message);
    item->Owner().SetActive(true);
    item->Init(place, contestant);
}

void LeagueRewardWindow::SetLeagueIcon(Sprite* badge) {
    leagueIcon->SetSprite(badge);
}

void LeagueRewardWindow::CloseAndDestroy() {
    ViewExtensions::Hide(this);
    Destroy(&Owner());
    Destroyed.Raise();
}

}  // namespace Vrumble
