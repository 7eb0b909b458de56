#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "scoring/quests/Quest.h"
#include "ui/missions/QuestWindow.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class QuestCard;

/// The current mission's quests as a plain row of cards.
class DummyQuestWindow final : public QuestWindow {
    DECLARE_TYPE(DummyQuestWindow)
public:
    void ShowQuests(const std::vector<ScoreSystem::Quest>& quests) override;

protected:
    void OnStart() override;

private:
    Handle<QuestCard> questCardTemplate;
    Handle<RectTransform> contentArea;

    std::vector<Handle<QuestCard>> cards;
};

}  // namespace Vrumble
