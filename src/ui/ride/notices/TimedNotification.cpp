/*
 * Shows a title, optionally with an icon, either for a set time or with a bar that drains. Notify
 * waits on a stream timer and leaves the bar empty; Init fills the bar and runs CountDown frame by
 * frame. Both timers end in Complete, which raises OnCompleted and hides the view, while Terminate
 * hides it silently.
 */
#include "ui/ride/notices/TimedNotification.h"

#include "core/logs/Log.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(TimedNotification, BASES(SimpleWindow) FIELDS(OnCompleted, timerImg, title, itemIcon, appearSound))

const std::string& TimedNotification::GetText() const {
    return title->GetText();
}

void TimedNotification::Present(const std::string& titleText, bool enableIcon) {
    ViewExtensions::Show(this);
    if (itemIcon) itemIcon->Owner().SetActive(enableIcon);
    title->SetText(titleText);
    appearSound.Play();
}

bool TimedNotification::PresentIcon(const IShowable& showable) {
    Sprite* icon = showable.GetIcon();
    if (itemIcon) itemIcon->SetSprite(icon);
    if (icon) Log::Console("[Power UP Notification] ==> Showed with icon: " + icon->Name());
    // A null icon turns into false, and the callers then hide the icon's object.
    return icon;
}

void TimedNotification::Notify(const std::string& titleText, float time, bool enableIcon) {
    Present(titleText, enableIcon);
    timerImg->SetFillAmount(0);
    // An earlier timer still running would otherwise complete the new notice too soon.
    Cancel();
    notice = Streams::Timer(time).Subscribe([this](Unit) { Complete(); });
    AddToThis(notice);
}

void TimedNotification::Notify(const IShowable& showable, float time) {
    const bool hasIcon = PresentIcon(showable);
    Notify(showable.Info(), time, hasIcon);
}

void TimedNotification::Init(float time, const std::string& titleText, bool enableIcon) {
    Present(titleText, enableIcon);
    if (time <= 0) return;
    timerImg->SetFillAmount(1);
    // The bar goes from 1 to 0: 5 s give 0.2 per second. The return above keeps 0 out of the
    // division.
    fillDecreasePerSec = 1 / time;
    Cancel();
    countdown = Run(CountDown(this));
}

void TimedNotification::Init(const IShowable& showable, float time) {
    const bool hasIcon = PresentIcon(showable);
    Init(time, showable.Info(), hasIcon);
}

Routine TimedNotification::CountDown(Handle<TimedNotification> view) {
    while (view->timerImg->FillAmount() > 0) {
        co_await NextFrame();
        view->timerImg->SetFillAmount(view->timerImg->FillAmount() - view->fillDecreasePerSec * Time::Delta());
    }
    view->Complete();
}

void TimedNotification::Complete() {
    OnCompleted.Invoke();
    ViewExtensions::Hide(this);
}

void TimedNotification::Terminate() {
    // Without this, the pending timer would still raise OnCompleted after the view is hidden.
    Cancel();
    ViewExtensions::Hide(this);
}

void TimedNotification::Cancel() {
    countdown.Stop();
    notice.Dispose();
}

}  // namespace Vrumble
