/*
 * Ties actions to button clicks, at once or after a delay in real time. With a delay, the click
 * locks the button and starts a timer, which unlocks the button and then runs the action.
 */
#include "ui/framework/buttons/ButtonExtensions.h"

#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble::ButtonExtensions {

Disposable OnClick(Button* button, std::function<void()> action, float delay) {
    if (!button) return {};
    if (delay <= 0) return button->Clicked().Add(std::move(action));
    // The button is held by a handle because it may be gone when the timer ends; the action runs
    // even then.
    return button->Clicked().Add([button = Handle<Button>(button), action = std::move(action), delay] {
        button->Lock();
        Streams::Timer(delay, Streams::Clocked::RealTime)
            .Subscribe([button, action](Unit) {
                // Unlocking comes before the action, so an action that disables the button has the
                // last word.
                if (button) button->SetInteractable(true);
                Guarded(action);
            })
            .KeepForever();
    });
}

Disposable OnClickUseFadeDuration(Button* button, std::function<void()> action) {
    return button ? OnClick(button, std::move(action), button->Colors().fadeDuration) : Disposable();
}

}  // namespace Vrumble::ButtonExtensions
