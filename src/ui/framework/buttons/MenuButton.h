#pragma once

#include <vector>

#include "engine/events/EventList.h"
#include "engine/math/Color.h"
#include "ui/framework/buttons/MenuButtonBase.h"

namespace Engine {
class Button;
class Graphic;
}  // namespace Engine

namespace Vrumble {

namespace UI {
class TimerView;
}

class MenuButton : public MenuButtonBase {
    DECLARE_TYPE(MenuButton)
public:
    RectTransform& GetRectTransform() const override;
    bool Interactable() const override;
    bool IsAlert() const override;
    TextGUI* Title() const override { return title; }
    SpriteImage* Alert() const override { return alert; }
    SpriteImage* Icon() const override { return icon; }
    ButtonState UnavailableWindowState() const override { return unavailableWindowState; }

    Disposable AddClicked(std::function<void()> handler) override { return clicked.Subscribe(std::move(handler)); }
    void Init(const WindowInfo& info, std::function<void()> onClick) override;
    void Init(const std::string& text, Sprite* sprite, std::function<void()> onClick) override;
    void ResetState() override;

    using MenuButtonBase::SetComingSoon;
    void SetAlert(bool value) override;
    void SetActive(bool value) override;
    void SetComingSoon(const ComingSoonOptions* options) override;
    void SetInteractable(bool value) override;
    void SetSpecialObjectState(bool value) override;
    void SetTimer(DateTime date) override;
    void StopTimer() override;

protected:
    /// Who overrides this calls it first.
    void OnCreate() override;

private:
    Button* GetButton() const;
    void Tint(bool isNormal);

    EventList<> OnActiveStatusChanged;
    Handle<Button> button;  ///< that of its own object when none is set
    Handle<SpriteImage> icon;
    Handle<TextGUI> title;
    Handle<SpriteImage> alert;  ///< says that there is something new
    ButtonState unavailableWindowState = ButtonState::Inactive;

    // A part that is missing is never shown.

    Handle<SceneObject> specialObject;
    Handle<SceneObject> timerBlock;
    Handle<UI::TimerView> timer;  ///< somewhere in the block
    Handle<TextGUI> comingSoonText;
    Handle<SceneObject> comigSoonBlock;

    Color normalColor = Color::White();
    Color disableColor = Color::White();
    std::vector<Handle<Graphic>> coloredObjects;  ///< have one of the two colours

    Event<> clicked;
};

}  // namespace Vrumble
