#pragma once

#include <cstdint>

#include "core/Vrumble.h"

namespace Vrumble {

/// A whole number that runs to its new value on the screen, on game time. A new target during the run goes on from what
/// is shown.
class CounterValueView {
public:
    float AnimBaseTime = 1;  ///< seconds that a run takes at most: twice that for most steps, thrice for one down
    float AnimMinRate = 10;  ///< units a second; small steps take less time

    /// Does nothing when the value is the target already.
    void SetNewCurrent(std::int64_t value);
    std::int64_t CurrentValue() const { return current; }
    void SetCurrentValue(std::int64_t value) { SetNewCurrent(value); }
    void IncreaseCurrent(std::int64_t value) { SetNewCurrent(current + value); }

    /// Where the run began, and how far it had to go.
    std::int64_t PreviousValue() const { return previous; }
    std::int64_t StartRemains() const { return current - previous; }

    float AnimTime() const { return animTime; }
    void SetAnimTime(float seconds) { animTime = seconds; }
    float AnimCurrentDuration() const;
    bool IsAnimationActive() const;
    bool WasAnimActiveInPrevFrame() const;

    std::int64_t GetValueToDiplay() const;
    std::int64_t GetValueRemains() const;

    void Reset();

private:
    /// How much of the run is over, 0 to 1.
    float Part() const;

    std::int64_t current = 0;
    std::int64_t previous = 0;
    float animTime = 0;        ///< seconds
    double startAnimTime = 0;  ///< game time
};

}  // namespace Vrumble
