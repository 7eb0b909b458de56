/*
 * Runs a countdown and writes it to a label. The shorter forms of Init() lead to the one with a
 * TimeSpan, which works out the rest on each frame and calls DisplayTime() when the whole second
 * changes or the label comes into sight. Once nothing is left the stream completes, which displays
 * zero and then runs the callback.
 */
#include "ui/framework/texts/TimerView.h"

#include "core/localization/LocalizationService.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble::UI {
namespace {

std::int64_t WholeSeconds(TimeSpan time) {
    return time.ticks / TimeSpan::TicksPerSecond;
}

}  // namespace

DEFINE_TYPE(TimerView, BASES(Component) FIELDS(label, format, canvas))

void TimerView::Init(DateTime timeoutDate, std::function<void()> onTimeOut) {
    // The date becomes a span once, here; from then on Time::RealNow() measures it.
    Init(timeoutDate - DateTime::Now(), std::move(onTimeOut));
}

void TimerView::Init(std::int64_t seconds, std::function<void()> onTimeOut) {
    Init(TimeSpan(seconds * TimeSpan::TicksPerSecond), std::move(onTimeOut));
}

void TimerView::Init(TimeSpan remains, std::function<void()> onTimeOut) {
    // Disposing isn't completing, so the callback of the former countdown doesn't run.
    countdown.Dispose();
    auto goesOn = [this, remains, start = Time::RealNow(), wasVisible = false](const Unit&) mutable {
        // Measured from the start instead of summed up per frame, so no error builds up.
        const TimeSpan rest = remains - TimeSpan::FromSeconds(Time::RealNow() - start);
        // A span of zero or less ends at the first check.
        if (rest <= TimeSpan()) return false;
        // A label that comes into sight doesn't stay empty or behind until the next second.
        const bool hasAppeared = !std::exchange(wasVisible, IsVisible()) && wasVisible;
        // A rest of 9.9 s and one of 9.2 s are both second 9, so the text is written once for
        // them.
        if (hasAppeared || WholeSeconds(rest) != lastTotalSeconds) DisplayTime(rest);
        return true;
    };
    const auto end = [this, onTimeOut = std::move(onTimeOut)] {
        DisplayTime(TimeSpan());
        if (onTimeOut) onTimeOut();
    };
    countdown = Own(Streams::EveryFrame().TakeWhile(goesOn).Subscribe({.next = {}, .failed = {}, .completed = end}));
}

void TimerView::Stop() {
    countdown.Dispose();
    if (label) label->SetText("");
}

Canvas* TimerView::GetCanvas() const {
    return canvas;
}

void TimerView::SetCanvas(Canvas* value) {
    canvas = value;
}

bool TimerView::IsVisible() const {
    return !canvas || canvas->IsActive();
}

void TimerView::DisplayTime(TimeSpan time) {
    if (label && IsVisible()) label->SetText(TimeSpanToText(time, format));
    // Kept even if nothing was written, since hasAppeared brings the text up to date later.
    lastTotalSeconds = WholeSeconds(time);
}

std::string TimerView::TimeSpanToText(TimeSpan time, Format format) {
    const auto letter = [isRussian = LocalizationService::IsRussian()](const char* russian, const char* other) {
        return isRussian ? russian : other;
    };
    switch (format) {
        case Format::HHMMSS:
            // Hours run over the whole span instead of starting again each day: 93784 s / 3600 =
            // 26, which gives 26:03:04.
            return Engine::Format("{0}:{1}", WholeSeconds(time) / 3600, time.ToString("mm\\:ss"));
        case Format::DHM_WithSymbols: {
            // Below one day this part is left out, as in "2 h 3 m".
            const std::string days = time.Days() > 0 ? Engine::Format("{0} {1} ", time.Days(), letter("д", "d")) : "";
            return days +
                   Engine::Format("{0} {1} {2} {3}", time.Hours(), letter("ч", "h"), time.Minutes(), letter("м", "m"));
        }
        case Format::DDD_HH_MM_SS:
            return Engine::Format("{0}{1} {2}", time.Days(), letter("д", "d"), time.ToString("hh\\:mm\\:ss"));
    }
    return time.ToString("hh\\:mm\\:ss");
}

}  // namespace Vrumble::UI
