#pragma once

#include <vector>

#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/ride/end/ScoreProgressItem.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class LabeledIcon;

/// Everything that a ride has counted, the largest amount first, in a list that scrolls.
class ScoreProgressWindow final : public SimpleWindow {
    DECLARE_TYPE(ScoreProgressWindow)
public:
    void Init(const ScoreSystem::Score& currentGameScore);
    /// Adds one row after the other, and sends for each. Disposing it early adds the rest.
    Stream<Unit> AnimatedShowScore();
    void ShowAllItems();
    /// Gives the list a push, to show that it scrolls.
    void InitialScrollViewVelocity();

private:
    void AddNextRow();

    Handle<RectTransform> content;
    Handle<LabeledIcon> itemTemplate;  ///< a ScoreProgressItem beside it names the kind
    float initialVelocity = -100;      ///< units a second, upwards
    float itemInterval = 1;            ///< seconds between two rows

    std::vector<ScoreEntry> showables;
    std::size_t shownCount = 0;
};

}  // namespace Vrumble
