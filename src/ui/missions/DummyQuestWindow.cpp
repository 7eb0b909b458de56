/*
 * Fills a row of cards with the quests of the current mission when the window starts. Cards are
 * made from the template only when there are too few, and are otherwise reused.
 */
#include "ui/missions/DummyQuestWindow.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "scoring/missions/MissionController.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {

DEFINE_TYPE(DummyQuestWindow, BASES(QuestWindow) FIELDS(questCardTemplate, contentArea))

void DummyQuestWindow::OnStart() {
    // Read once: nothing here listens for a later mission.
    ShowQuests(MissionController::CurrentMission().Quests);
}

void DummyQuestWindow::ShowQuests(const std::vector<ScoreSystem::Quest>& quests) {
    while (cards.size() < quests.size()) cards.push_back(Instantiate(*questCardTemplate, contentArea.Get()));
    for (std::size_t i = 0; i < quests.size(); ++i) cards[i]->Assign(quests[i]);
}

}  // namespace Vrumble
