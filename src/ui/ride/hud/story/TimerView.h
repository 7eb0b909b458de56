#pragma once

#include "ride/modes/story/LocationTimer.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Animator;
}

namespace Vrumble {

class Pointer;
class TextGUI;

namespace Gamemodes::UI {

/// Shows the countdown of a story area while it runs, and the way to its target. Templates call it
/// "LocationTimerView".
class TimerView final : public View<Handle<LocationTimer>> {
    DECLARE_TYPE(TimerView)

public:
    void DisplayTime(float time);
    void OnTimerStarted();
    void OnTimerEnded(bool success);

protected:
    void OnAssign(const Handle<LocationTimer>& timer) override;

private:
    void Reset();
    void SetCritical(bool value);

    float _criticalPart = 0.1f;  ///< of the whole time, below which the view alarms
    Handle<TextGUI> _timerText;
    Handle<Animator> _textAnimator;  ///< knows the boolean "CriticalState"
    Handle<Pointer> pointer;

    float _maxTimeValue = 0;  ///< seconds
    float _cachedValue = 0;   ///< the seconds that were written last
    bool _isInCriticalState = false;
};

}  // namespace Gamemodes::UI
}  // namespace Vrumble
