/*
 * Shows the current mission's quests in a fixed set of small views. OnInit subscribes to new
 * missions and assigns the current one; each assignment fills the views and listens for that
 * mission's completed quests.
 */
#include "ui/missions/MissionMiniatureView.h"

#include <algorithm>

#include "ride/GameMode.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/missions/MissionWindow.h"
#include "ui/missions/QuestProgressMiniature.h"

namespace Vrumble {

DEFINE_TYPE(MissionMiniatureView, BASES(View<Mission*>) FIELDS(header, comesWithGo, views))

void MissionMiniatureView::OnInit() {
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission& mission) { Assign(&mission); }));
    // The event tells only of later missions, so the present one is assigned by hand.
    Assign(&MissionController::CurrentMission());
    if (!comesWithGo) return;
    // Hidden only after it was filled, so it has its content when the game mode starts.
    ViewExtensions::Hide(this);
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ViewExtensions::Show(this); }));
}

void MissionMiniatureView::OnAssign(Mission* const& mission) {
    // Lets go of the former mission, whose quests have no view any more.
    watching.Clear();
    watching.Add(
        mission->QuestCompleted.Subscribe([this](const ScoreSystem::Quest& quest) { OnQuestCompleted(quest); }));
    if (header) header->SetText(MissionWindow::NameOf(*mission));
    for (std::size_t i = 0; i < views.size(); ++i) {
        // Passes the address of the mission's own quest. With three views and two quests, the
        // third view is hidden.
        if (i < mission->Quests.size()) views[i]->Assign(&mission->Quests[i]);
        ViewExtensions::SetShowing(views[i].Get(), i < mission->Quests.size());
    }
}

/// The quest itself is compared, since several of a mission may count the same kind.
void MissionMiniatureView::OnQuestCompleted(const ScoreSystem::Quest& quest) {
    const auto& quests = Data()->Quests;
    // Quests beyond the last view have nothing to update.
    for (std::size_t i = 0; i < std::min(views.size(), quests.size()); ++i)
        if (&quests[i] == &quest) views[i]->OnQuestCompleted();
}

}  // namespace Vrumble
