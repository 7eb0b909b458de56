/*
 * Works out the shown number from the game time since the last new target, so nothing needs
 * updating each frame. SetNewCurrent stores both ends, the start and the length of a run; the
 * other methods derive their answers from these.
 */
#include "core/components/CounterValueView.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"

namespace Vrumble {

void CounterValueView::SetNewCurrent(std::int64_t value) {
    if (value == current) return;
    // Read before the fields below change, since it is computed from them.
    const std::int64_t shown = GetValueToDiplay();
    const std::int64_t step = value - shown;
    const float times = step == 1 ? 1 : step == -1 ? 3 : 2;
    // With the default settings, a step of 5 takes 0.5 seconds, and one of 100 takes 2 instead of
    // 10.
    animTime = std::min(std::abs(static_cast<float>(step)) / AnimMinRate, AnimBaseTime * times);
    current = value;
    previous = shown;
    startAnimTime = Time::Now();
}

float CounterValueView::AnimCurrentDuration() const {
    return static_cast<float>(Time::Now() - startAnimTime);
}

bool CounterValueView::IsAnimationActive() const {
    return AnimCurrentDuration() < animTime;
}

bool CounterValueView::WasAnimActiveInPrevFrame() const {
    return AnimCurrentDuration() - Time::Delta() < animTime;
}

float CounterValueView::Part() const {
    // A run without length counts as over, which also avoids dividing by zero.
    return animTime > 0 ? std::clamp(AnimCurrentDuration() / animTime, 0.f, 1.f) : 1;
}

std::int64_t CounterValueView::GetValueToDiplay() const {
    const float part = Part();
    // Single precision doesn't hold every large number.
    if (part >= 1) return current;
    return static_cast<std::int64_t>(static_cast<float>(previous) + static_cast<float>(StartRemains()) * part);
}

std::int64_t CounterValueView::GetValueRemains() const {
    return static_cast<std::int64_t>(static_cast<float>(StartRemains()) * (1 - Part()));
}

void CounterValueView::Reset() {
    current = previous = 0;
    animTime = 0;
}

}  // namespace Vrumble
