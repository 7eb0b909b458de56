/*
 * Draws a mission that it is given and keeps no link to it. DisplayMission fills in the name, the
 * reward and the quests, while SetState separately switches between the open and the locked look.
 * Quest items and location badges are pooled: they are made when needed, and hidden when there are
 * too many.
 */
#include "ui/missions/MissionWindow.h"

#include <algorithm>

#include "core/localization/Localizer.h"
#include "economy/display/RewardPreview.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"
#include "engine/ui/RectTransform.h"
#include "scoring/missions/Mission.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/missions/QuestCard.h"
#include "world/locations/Location.h"

namespace Vrumble {

// The base of both quest windows gets its type definition here as well.
DEFINE_TYPE(QuestWindow, BASES(SimpleWindow))
DEFINE_TYPE(MissionWindow,
            BASES(QuestWindow) FIELDS(header, lockIcon, rewardInfo, unknownRewardView, questItemTemplate, contentArea,
                                      firstLocationIcon, background, lockedBgSprite, spacing, needHideLocations))

void MissionWindow::OnCreate() {
    QuestWindow::OnCreate();
    if (firstLocationIcon) {
        // The first badge is also the template for the others. It stays hidden until there is a
        // location to show, and takes place 0 in the pool.
        firstLocationIcon->Owner().SetActive(false);
        locationIcons.push_back(firstLocationIcon);
    }
    // Kept from the start, because SetState overwrites the style and needs this one to go back.
    if (background) normalBgSprite = background->Style();
}

/// Both parts stay on one line.
std::string MissionWindow::NameOf(const Mission& mission) {
    return mission.IsEndless() ? Localizer::GetLocalized("mission.free")
                               : Format("{0}\u00A0#{1}", Localizer::GetLocalized("mission.word"), mission.Level());
}

void MissionWindow::DisplayMission(const Mission& mission) {
    header->SetText(NameOf(mission));
    if (rewardInfo && mission.ShowableReward()) rewardInfo->Show(*RewardPreview::Of(mission.ShowableReward()));
    ShowQuests(mission.Quests);
}

void MissionWindow::SetState(bool available) {
    if (background) background->SetStyle(available ? normalBgSprite : lockedBgSprite);
    // The reward and its placeholder take turns: exactly one of them is active if both are there.
    if (rewardInfo) rewardInfo->Owner().SetActive(available);
    if (unknownRewardView) unknownRewardView->SetActive(!available);
    if (lockIcon) lockIcon->SetEnabled(!available);
}

void MissionWindow::ShowQuests(const std::vector<ScoreSystem::Quest>& quests) {
    // Runs over the longer of the two lists. With three items and two quests the third item is
    // hidden; with two items and three quests a third is made.
    for (std::size_t i = 0; i < std::max(items.size(), quests.size()); ++i) {
        if (i == items.size()) items.push_back(Instantiate(*questItemTemplate, contentArea.Get()));
        ViewExtensions::SetShowing(items[i]->Get<IView<>>(), i < quests.size());
        // A hidden item keeps its former quest until it is needed again.
        if (i >= quests.size()) continue;
        // Not every template has a QuestCard, so this part is optional, unlike the two views. The
        // flag is read only here, so a change to it shows at the next ShowQuests.
        if (QuestCard* card = items[i]->Get<QuestCard>(); card && needHideLocations) card->HideLocations();
        items[i]->Get<IView<ScoreSystem::Quest>>()->Assign(quests[i]);
    }
}

void MissionWindow::ShowLocations(const std::vector<Location*>& locations) {
    for (std::size_t i = 0; i < std::max(locationIcons.size(), locations.size()); ++i) {
        if (i == locationIcons.size()) {
            LabeledIcon* badge = Instantiate(*firstLocationIcon, firstLocationIcon->GetTransform().Parent());
            RectTransform& place = *RectTransform::From(&badge->GetTransform());
            // The copy starts at the template's place and is moved by its index. With a width of
            // 100 and a spacing of 30, badge 1 stands 130 units to the right and badge 2 stands
            // 260.
            place.SetAnchoredPosition(place.AnchoredPosition() + Vector2(float(i) * (place.Width() + spacing), 0));
            locationIcons.push_back(badge);
        }
        // Also needed for a new badge, since its template was switched off in OnCreate.
        locationIcons[i]->Owner().SetActive(i < locations.size());
        if (i < locations.size()) locationIcons[i]->Show(*locations[i]);
    }
}

}  // namespace Vrumble
