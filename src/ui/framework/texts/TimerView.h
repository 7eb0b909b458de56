#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"

namespace Engine {
class Canvas;
}

namespace Vrumble {

class TextGUI;

namespace UI {

/// Counts down in real time, also while game time stands still or nobody sees it.
class TimerView final : public Component {
    DECLARE_TYPE(TimerView)
public:
    enum class Format {
        HHMMSS,           ///< 26:03:04
        DHM_WithSymbols,  ///< 1 d 2 h 3 m
        DDD_HH_MM_SS,     ///< 1d 02:03:04
    };

    // Each begins anew. `onTimeOut` runs once, at the end of the time.

    /// Counts down to a time of the device's clock.
    void Init(DateTime timeoutDate, std::function<void()> onTimeOut);
    void Init(std::int64_t seconds, std::function<void()> onTimeOut);
    void Init(TimeSpan remains, std::function<void()> onTimeOut);
    /// Empties the text. `onTimeOut` doesn't run.
    void Stop();

    void DisplayTime(TimeSpan time);
    static std::string TimeSpanToText(TimeSpan time, Format format);

    /// The text stays as it is while this canvas isn't shown.
    Canvas* GetCanvas() const;
    void SetCanvas(Canvas* value);
    bool IsVisible() const;

private:
    Handle<TextGUI> label;
    Format format = Format::HHMMSS;
    Handle<Canvas> canvas;  ///< always visible without one

    Disposable countdown;
    std::int64_t lastTotalSeconds = 0;  ///< those written last
};
ENUM_NAMES(TimerView::Format, HHMMSS, DHM_WithSymbols, DDD_HH_MM_SS)

}  // namespace UI

}  // namespace Vrumble
