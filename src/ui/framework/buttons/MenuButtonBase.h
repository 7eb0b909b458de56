#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "ui/framework/buttons/ComingSoonOptions.h"

namespace Engine {
class RectTransform;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;
struct WindowInfo;

/// A button of the main menu, which opens a window.
class MenuButtonBase : public Component {
    DECLARE_TYPE(MenuButtonBase)
public:
    virtual RectTransform& GetRectTransform() const = 0;
    virtual bool Interactable() const = 0;
    virtual bool IsAlert() const = 0;
    virtual TextGUI* Title() const = 0;
    virtual SpriteImage* Alert() const = 0;
    virtual SpriteImage* Icon() const = 0;
    /// The button's state for as long as its window can't be opened.
    virtual ButtonState UnavailableWindowState() const { return unavailableWindowState; }

    /// Runs the handler after each press.
    virtual Disposable AddClicked(std::function<void()> handler) = 0;
    /// Each call adds another action.
    virtual void Init(const WindowInfo& info, std::function<void()> onClick) = 0;
    virtual void Init(const std::string& text, Sprite* sprite, std::function<void()> onClick) = 0;
    virtual void ResetState() = 0;

    virtual void SetAlert(bool value) = 0;
    virtual void SetActive(bool value) = 0;
    /// Null takes the sign away.
    virtual void SetComingSoon(const ComingSoonOptions* options) = 0;
    virtual void SetInteractable(bool value) = 0;
    virtual void SetSpecialObjectState(bool value) = 0;
    /// Counts down to a time of the device's clock.
    virtual void SetTimer(DateTime date) = 0;
    virtual void StopTimer() = 0;

    void ApplyUnavailableWindowState() { SetState(UnavailableWindowState()); }
    void SetState(ButtonState state);
    void SetComingSoon(bool value);

protected:
    MenuButtonBase() = default;

private:
    ButtonState unavailableWindowState = ButtonState::Inactive;
};

}  // namespace Vrumble
