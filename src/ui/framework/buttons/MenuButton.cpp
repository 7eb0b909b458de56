/*
 * Runs a single menu button: its title, icon, alert, timer and the sign for windows that are not
 * open yet. A press raises `clicked` for the handlers of AddClicked and also runs the actions
 * given to Init, which subscribe to the button separately. The setters switch the parts on and
 * off, and Tint colours the graphics to match.
 */
#include "ui/framework/buttons/MenuButton.h"

#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/windows/WindowInfo.h"

namespace Vrumble {

DEFINE_TYPE(MenuButton,
            BASES(MenuButtonBase)
                FIELDS(OnActiveStatusChanged, button, icon, title, alert, unavailableWindowState, specialObject,
                       timerBlock, timer, comingSoonText, comigSoonBlock, normalColor, disableColor, coloredObjects))

void MenuButton::OnCreate() {
    Own(ButtonExtensions::OnClickUseFadeDuration(
        GetButton(), WhileAlive(*this, [](MenuButton& pressed) { pressed.clicked.Raise(); })));
}

Button* MenuButton::GetButton() const {
    return button ? button.Get() : Get<Button>();
}

RectTransform& MenuButton::GetRectTransform() const {
    return *RectTransform::From(&GetTransform());
}

bool MenuButton::Interactable() const {
    return GetButton()->IsInteractable();
}

bool MenuButton::IsAlert() const {
    return alert && alert->Owner().IsActiveSelf();
}

void MenuButton::Init(const WindowInfo& info, std::function<void()> onClick) {
    Init(info.name.ToString(), info.icon, std::move(onClick));
}

void MenuButton::Init(const std::string& text, Sprite* sprite, std::function<void()> onClick) {
    title->SetText(text);
    icon->SetSprite(sprite);
    Own(ButtonExtensions::OnClickUseFadeDuration(GetButton(), std::move(onClick)));
}

// SetComingSoon(false) ends up passing null, which hides the block and brings back the normal
// colours but leaves activity and interactability alone. That is why both are set here as well.
void MenuButton::ResetState() {
    SetInteractable(true);
    SetActive(true);
    SetAlert(false);
    SetSpecialObjectState(false);
    SetComingSoon(false);
    StopTimer();
}

void MenuButton::SetAlert(bool value) {
    if (!alert) return;
    // An image that was disabled is enabled by the first alert. Taking the alert away switches off
    // only the object, whose flag is what IsAlert reads.
    if (!alert->IsEnabled()) alert->SetEnabled(value);
    alert->Owner().SetActive(value);
}

void MenuButton::SetActive(bool value) {
    // Listeners hear only of real changes. The comparison uses the object's own flag, so a hidden
    // parent makes no difference.
    if (Owner().IsActiveSelf() == value) return;
    Owner().SetActive(value);
    OnActiveStatusChanged.Invoke();
}

void MenuButton::SetInteractable(bool value) {
    GetButton()->SetInteractable(value);
    Tint(value);
}

// Options set the button's activity and interactability too. Null does not undo those; ResetState
// or the single setters do.
void MenuButton::SetComingSoon(const ComingSoonOptions* options) {
    if (options) {
        // The two lines work independently: Inactive switches the object off but leaves it
        // interactable, NonInteractable keeps it visible and blocks presses, and ActiveAndEnabled
        // allows both.
        SetActive(options->TargetState() != ButtonState::Inactive);
        SetInteractable(options->TargetState() != ButtonState::NonInteractable);
        if (comingSoonText) comingSoonText->SetText(options->InfoText().ToString());
    }
    if (comigSoonBlock) comigSoonBlock->SetActive(options != nullptr);
    // Has to come last, because SetInteractable tints as well. With ActiveAndEnabled it has just
    // painted the normal colours, and this puts `disableColor` over them.
    Tint(options == nullptr);
}

void MenuButton::SetSpecialObjectState(bool value) {
    if (specialObject) specialObject->SetActive(value);
}

void MenuButton::SetTimer(DateTime date) {
    if (!timerBlock) return;
    timerBlock->SetActive(true);
    // The callback holds a handle to the block instead of the button, and tests it because the
    // block may be gone when the time is up.
    timer->Init(date, [block = timerBlock] {
        if (block) block->SetActive(false);
    });
}

void MenuButton::StopTimer() {
    if (!timerBlock) return;
    timer->Stop();
    timerBlock->SetActive(false);
}

void MenuButton::Tint(bool isNormal) {
    for (const Handle<Graphic>& graphic : coloredObjects)
        if (graphic) graphic->SetColor(isNormal ? normalColor : disableColor);
}

}  // namespace Vrumble
