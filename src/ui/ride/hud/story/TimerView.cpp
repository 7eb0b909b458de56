/*
 * Writes a location timer's remaining time and sets off an alarm animation near its end. OnAssign
 * resets the view and subscribes to the timer; its start shows the view and aims the pointer at
 * the target, value changes go to DisplayTime, and its end hides both.
 */
#include "ui/ride/hud/story/TimerView.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/base/NumberText.h"
#include "ui/framework/buttons/Pointer.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble::Gamemodes::UI {

// In designer data the plain name belongs to the menus' countdown.
using LocationTimerView = TimerView;
DEFINE_TYPE(LocationTimerView,
            BASES(View<Handle<LocationTimer>>) FIELDS(_criticalPart, _timerText, _textAnimator, pointer))

namespace {

constexpr const char* animatorKey = "CriticalState";
constexpr float displayDelta = 0.1f;  ///< seconds by which the time moves before it is written again

}  // namespace

void TimerView::OnAssign(const Handle<LocationTimer>& timer) {
    Reset();
    AddToThis(timer->ValueChanged().Subscribe([this](float time) { DisplayTime(time); }));
    AddToThis(timer->TimerEnded().Subscribe([this](bool success) { OnTimerEnded(success); }));
    AddToThis(timer->TimerStarted().Subscribe([this] { OnTimerStarted(); }));
}

void TimerView::Reset() {
    // OnTimerEnded switches the animator off, so a new run has to switch it on before setting its
    // boolean.
    _textAnimator->SetEnabled(true);
    SetCritical(false);
    _cachedValue = 0;
    _maxTimeValue = Data()->MaxValue();
}

void TimerView::SetCritical(bool value) {
    _isInCriticalState = value;
    _textAnimator->SetBool(animatorKey, value);
}

void TimerView::OnTimerStarted() {
    Reset();
    ViewExtensions::Show(this);
    pointer->SetTarget(Data()->TargetTriggerPosition());
}

void TimerView::DisplayTime(float time) {
    if (std::abs(_cachedValue - time) < displayDelta) return;
    _cachedValue = time;
    const float part = time / _maxTimeValue;
    // With 60 s and a part of 0.1 the border is 6 s: 5.9 s starts the alarm, and a rise to 6.1 s
    // ends it. Here the animator is touched only on such a change.
    if (_isInCriticalState ? part > _criticalPart : part < _criticalPart) SetCritical(!_isInCriticalState);
    _timerText->SetText(ToText(time, "0.0"));
}

void TimerView::OnTimerEnded(bool) {
    ViewExtensions::Hide(this);
    _textAnimator->SetEnabled(false);
    pointer->Hide();
}

}  // namespace Vrumble::Gamemodes::UI
