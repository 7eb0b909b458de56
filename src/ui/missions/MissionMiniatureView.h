#pragma once

#include <vector>

#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "scoring/missions/Mission.h"
#include "scoring/quests/Quest.h"
#include "ui/framework/views/View.h"

namespace Vrumble {

class QuestProgressMiniature;
class TextGUI;

/// The current mission in a few small icons. It follows the player from one mission to the next.
class MissionMiniatureView final : public View<Mission*> {
    DECLARE_TYPE(MissionMiniatureView)
protected:
    void OnInit() override;
    void OnAssign(Mission* const& mission) override;
    void OnDisposing() override { watching.Dispose(); }

private:
    void OnQuestCompleted(const ScoreSystem::Quest& quest);

    Handle<TextGUI> header;    ///< may be missing
    bool comesWithGo = false;  ///< for a ride, where the mission's card tells the same until then
    std::vector<Handle<QuestProgressMiniature>> views;

    DisposableSet watching;
};

}  // namespace Vrumble
