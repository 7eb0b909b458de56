#pragma once

#include "core/sound/SoundActivator.h"
#include "engine/events/EventList.h"
#include "engine/time/Routine.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class SpriteImage;
}

namespace Vrumble {

class IShowable;
class TextGUI;

/// A notice in a ride: a title for a while, or a timer whose bar drains. It counts game time.
class TimedNotification final : public SimpleWindow {
    DECLARE_TYPE(TimedNotification)
public:
    // Each takes the place of what it showed before.

    void Notify(const std::string& titleText, float time, bool enableIcon);
    void Notify(const IShowable& showable, float time);
    /// A time of 0 shows the title until something else comes.
    void Init(float time, const std::string& titleText, bool enableIcon);
    void Init(const IShowable& showable, float time);

    void Complete();
    /// Hides the notice without `OnCompleted`.
    void Terminate();

    const std::string& GetText() const;

    /// Raised when the notice's time is over.
    EventList<> OnCompleted;

private:
    static Routine CountDown(Handle<TimedNotification> view);

    void Present(const std::string& titleText, bool enableIcon);
    bool PresentIcon(const IShowable& showable);
    void Cancel();

    Handle<SpriteImage> timerImg;  ///< full at the beginning of a timer
    Handle<TextGUI> title;
    Handle<SpriteImage> itemIcon;
    SoundActivator appearSound{"notice"};

    float fillDecreasePerSec = 0;
    RoutineHandle countdown;
    Disposable notice;
};

}  // namespace Vrumble
