#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

enum class LevelState { None, Opened, Current, Completed };

/// What a marker of the story map shows.
struct StoryLevelData {
    LevelState LevelShowState = LevelState::None;
    int Index = 0;  ///< counted from 1
};

/// The marker of a level on the story map.
class StoryLevelView final : public View<StoryLevelData> {
    DECLARE_TYPE(StoryLevelView)
protected:
    void OnAssign(const StoryLevelData& level) override;

private:
    Handle<SceneObject> closedStete;
    Handle<SceneObject> openedStete;
    Handle<SceneObject> currentStete;
    Handle<SceneObject> completedStete;
    Handle<SceneObject> numberBlock;
    Handle<TextGUI> numberText;
};

}  // namespace Vrumble
