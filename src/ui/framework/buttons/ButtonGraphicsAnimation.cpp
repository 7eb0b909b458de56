/*
 * Makes a set of graphics change colour and back after a click on the button of the same object.
 * PlayAnimation starts a stream of timed steps, Show blends the colours at each step, and End
 * restores them and allows the next run.
 */
#include "ui/framework/buttons/ButtonGraphicsAnimation.h"

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {
namespace {

/// Seconds from step to step. A late step doesn't skip any of the flash.
constexpr float UpdateDelta = 0.025f;

}  // namespace

DEFINE_TYPE(ButtonGraphicsAnimation, BASES(Component) FIELDS(duration, elements) CALLS(PlayAnimation))

Color ButtonGraphicsAnimation::AnimationColorsData::Normal() {
    // The first reading in a run comes before Show paints anything, so it keeps the true resting
    // colour. Later readings return that copy and not a half-blended one.
    if (rememberColor && graphicElement) {
        normal = graphicElement->GetColor();
        rememberColor = false;
    }
    return normal;
}

void ButtonGraphicsAnimation::OnCreate() {
    if (Button* button = Get<Button>()) Own(button->Clicked().Add([this] { PlayAnimation(); }));
}

void ButtonGraphicsAnimation::PlayAnimation() {
    // Two runs at once would both paint the same graphics.
    if (isRunning) return;
    isRunning = true;
    // Rounded up so that the last part of the flash is covered: 0.24 / 0.025 = 9.6 gives 10 steps.
    const int steps = static_cast<int>(std::ceil(duration / UpdateDelta));
    Own(Streams::Interval(UpdateDelta, Streams::Clocked::RealTime)
            .Take(steps)
            .Subscribe({.next = [this](std::int64_t step) { Show(float(step) * UpdateDelta); },
                        .completed = [this] { End(); }}));
}

void ButtonGraphicsAnimation::Show(float time) {
    const float half = duration / 2;
    // Rises from 0 to 1 and falls again. With a duration of 0.24, `half` is 0.12: 0.06 s gives
    // 0.5, 0.12 s gives 1 and 0.18 s gives 0.5.
    const float pressed = PingPong(time, half) / half;
    for (AnimationColorsData& element : elements)
        if (element.graphicElement) element.graphicElement->SetColor(Lerp(element.Normal(), element.presed, pressed));
}

void ButtonGraphicsAnimation::End() {
    // The flag is set after the colour is restored. The other way round, Normal() would read the
    // blended colour and keep it.
    for (AnimationColorsData& element : elements) {
        if (!element.graphicElement) continue;
        element.graphicElement->SetColor(element.Normal());
        element.rememberColor = true;
    }
    isRunning = false;
}

}  // namespace Vrumble
