#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class Mission;
class MissionWindow;

/// Lets the player look at the current mission and at the next one. Developers see all numbered missions.
class MissionPresentor final : public DisposableBehaviour {
    DECLARE_TYPE(MissionPresentor)
public:
    bool IsDevView() const;
    /// The number of the mission that is shown, counted from 0.
    int CurrentIndex() const { return currentIndex; }
    void SetCurrentIndex(int value);

    void ShowPrevMission() { ShowMissionAt(currentIndex - 1); }
    void ShowNextMission() { ShowMissionAt(currentIndex + 1); }
    void SetViewToCurrent();
    /// Makes the shown mission the current one. Does nothing for players.
    void SetCurrentAsActual();

protected:
    void OnCreate() override;

private:
    void OnMissionAssigned(const Mission& mission);
    void ShowMissionAt(int index);

    Handle<MissionWindow> window;
    Handle<Button> prevButton;
    Handle<Button> nextButton;
    bool enableDevView = true;

    int currentIndex = 0;
    int minAvailableIndex = 0;
    int maxAvailableIndex = 0;
};

}  // namespace Vrumble
