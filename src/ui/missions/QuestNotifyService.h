#pragma once

#include <optional>
#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/Quest.h"
#include "scoring/quests/QuestService.h"

namespace Vrumble {

class RectMover;

/// Keeps the quests beside the missions fresh, and shows a banner for one that is completed.
class QuestNotifyService final : public DisposableBehaviour {
    DECLARE_TYPE(QuestNotifyService)
public:
    /// Records a completed quest, and shows its banner once.
    void CheckQuests(ScoreSystem::Quest& quest);

protected:
    void OnCreate() override;

private:
    std::vector<Handle<RectMover>> notifyRects;  ///< one for each slot
    Handle<RectMover> completedNotify;           ///< the banner, with a text inside
    float lerpFactor = 0.5f;                     ///< seconds that a slide takes
    float showTime = 3;                          ///< seconds for which the banner stays

    std::optional<ScoreSystem::QuestService> questService;
    std::vector<ScoreSystem::Quest> showed;
};

}  // namespace Vrumble
