/*
 * Turns a level's data into a marker by switching on the one state object that matches and
 * switching off the others.
 */
#include "ui/menu/story/StoryLevelView.h"

#include <string>

#include "engine/scene/SceneObject.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(StoryLevelView, BASES(View<StoryLevelData>)
                                FIELDS(closedStete, openedStete, currentStete, completedStete, numberBlock, numberText))

void StoryLevelView::OnAssign(const StoryLevelData& level) {
    ViewExtensions::Show(this);
    closedStete->SetActive(level.LevelShowState == LevelState::None);
    openedStete->SetActive(level.LevelShowState == LevelState::Opened);
    currentStete->SetActive(level.LevelShowState == LevelState::Current);
    completedStete->SetActive(level.LevelShowState == LevelState::Completed);
    // Markers beyond the story's levels come with state None and the default Index 0, so their
    // number has to stay hidden.
    numberBlock->SetActive(level.LevelShowState != LevelState::None);
    numberText->SetText(std::to_string(level.Index));
}

}  // namespace Vrumble
