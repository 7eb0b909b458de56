#pragma once

#include <vector>

#include "scoring/quests/Quest.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

/// Base of the windows that show what a mission asks for.
class QuestWindow : public SimpleWindow {
    DECLARE_TYPE(QuestWindow)
public:
    virtual void ShowQuests(const std::vector<ScoreSystem::Quest>& quests) = 0;

protected:
    QuestWindow() = default;
};

}  // namespace Vrumble
