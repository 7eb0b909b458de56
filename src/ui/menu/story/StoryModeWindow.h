#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/menu/story/StoryLevelView.h"

namespace Vrumble {

class StoryLevelLink;
class StoryLevelView;

/// The levels of the story along a road, which fills up to where the player has got since the last look.
class StoryModeWindow final : public NavigableWindow {
    DECLARE_TYPE(StoryModeWindow)
public:
    static constexpr const char* showDataKey = "Story Mode Last Showed Level";

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    /// Makes the data of so many markers. The current level is counted from 0.
    static std::vector<StoryLevelData> GenerateLevelData(int count, int currentLevel, int levelsCount);

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    static Routine AnimateLinks(Handle<StoryModeWindow> window, int first, int end);

    // Markers and links are in the order of the road.
    std::vector<Handle<StoryLevelView>> levelViews;
    std::vector<Handle<StoryLevelLink>> links;
};

}  // namespace Vrumble
