/*
 * Animates a window's content when its handler reports that it is shown, and fades its canvas when
 * it is hidden. Begin places the first step and lets Advance run every frame; BeginFading does the
 * same with Fade. Both motions may write the canvas's alpha, so each one stops the other before it
 * starts.
 */
#include "ui/framework/windows/ShowMotion.h"

#include <utility>

#include "engine/events/Streams.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/motion/Ease.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/views/IView.h"

namespace Vrumble {
namespace {

// Lengths are units, times seconds.
constexpr float RiseTime = 0.22f;
constexpr float RiseHeight = 40;
constexpr float PopTime = 0.26f;
constexpr float PopSmallest = 0.85f;
constexpr float PopLargest = 1.08f;
constexpr float PopTurn = 0.6f;  ///< the share of the time in which it grows
constexpr float FadeTime = 0.14f;

}  // namespace

DEFINE_TYPE(ShowMotion, BASES(Component) FIELDS(way, comesUnasked, content))

void ShowMotion::OnCreate() {
    IView<>* view = Get<IView<>>();
    if (!view) return;
    IShowHideHandler& handler = *view->GetShowHideHandler();
    Own(handler.Shown().Subscribe([this] { Begin(); }));
    Own(handler.Hided().Subscribe([this] {
        // A handler also tells the state in which it finds the view.
        if (std::exchange(isIn, false)) BeginFading();
    }));
}

float ShowMotion::Seconds() const {
    return way == Way::Rise ? RiseTime : PopTime;
}

void ShowMotion::Begin() {
    isIn = true;
    // A fade from the last hiding may still run. It would pull the alpha down while Place raises
    // it.
    fading.Dispose();
    EndFading();
    if (!content) return;
    // With game time at a standstill it starts at its end, so one Place finishes it and no frames
    // are needed.
    passed = Time::Scale() == 0 ? Seconds() : 0;
    Place(passed / Seconds());
    // A motion that still runs goes on from the new `passed`. A second subscription would advance
    // it twice a frame.
    if (passed == 0 && running.IsDisposed())
        running = Own(Streams::EveryFrame().TakeWhile([this](Unit) { return Advance(); }).Subscribe());
}

bool ShowMotion::Advance() {
    if (!content) return false;
    passed = Time::Scale() == 0 ? Seconds() : passed + Time::Delta();
    Place(Clamp01(passed / Seconds()));
    return passed < Seconds();
}

void ShowMotion::BeginFading() {
    // The content stays where it has got to; `lift` lets the next Begin go on from there.
    running.Dispose();
    Canvas* canvas = Get<Canvas>();
    if (!canvas || Time::Scale() == 0) return;
    canvas->SetLingering(true);
    fading = Own(Streams::EveryFrame().TakeWhile([this](Unit) { return Fade(); }).Subscribe());
}

bool ShowMotion::Fade() {
    Canvas* canvas = Get<Canvas>();
    // The alpha falls from wherever it is. Frames of 0.035 s take off 0.035 / 0.14 = 0.25 each, so
    // a full canvas is gone after about four.
    const float alpha = canvas && Time::Scale() != 0 ? canvas->Alpha() - Time::Delta() / FadeTime : 0;
    if (alpha > 0) {
        canvas->SetAlpha(alpha);
        return true;
    }
    EndFading();
    return false;
}

void ShowMotion::EndFading() {
    Canvas* canvas = Get<Canvas>();
    if (!canvas) return;
    canvas->SetLingering(false);
    canvas->SetAlpha(1);
}

void ShowMotion::Place(float share) {
    if (way == Way::Rise) {
        // The motion is added to whatever else moves the window.
        const float change = -RiseHeight * (1 - PartOfWay(Ease::Out, share)) - lift;
        // `lift` is the offset already applied, so just the difference is added. With none of the
        // way done it goes from 0 to -40; at half the way the target is -20, and the change is
        // +20.
        lift += change;
        content->SetAnchoredPosition(content->AnchoredPosition() + Vector2(0, change));
    } else {
        // Growth takes the first 0.6 of 0.26 s, about 0.16 s. A share of 0.8 is then (0.8 - 0.6) /
        // 0.4, half of the time for shrinking back to 1.
        const float scale = share < PopTurn
                                ? Lerp(PopSmallest, PopLargest, PartOfWay(Ease::Out, share / PopTurn))
                                : Lerp(PopLargest, 1, PartOfWay(Ease::Out, (share - PopTurn) / (1 - PopTurn)));
        content->SetLocalScale({scale, scale, 1});
    }
    if (CanvasGroup* group = content->Get<CanvasGroup>()) {
        group->SetAlpha(PartOfWay(Ease::Out, share));
    } else if (Canvas* canvas = Get<Canvas>()) {
        canvas->SetAlpha(PartOfWay(Ease::Out, share));
    }
}

}  // namespace Vrumble
