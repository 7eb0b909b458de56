#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Animator;
class Button;
class Canvas;
}  // namespace Engine

namespace Vrumble {

class SponsorsContentWindow;
class TextGUI;

/// Leads to the free boxes while there are some, and else tells how long to wait.
class SponsorsContentButton final : public Component {
    DECLARE_TYPE(SponsorsContentButton)
public:
    void SetWindow(SponsorsContentWindow* value);
    /// The time isn't written while this canvas is hidden.
    void SetCanvas(Canvas* value);
    bool IsVisible() const;
    void OnContentStatusChanged();

protected:
    void OnStart() override;

private:
    void ShowCooldown();

    Handle<Button> openWindowButton;
    Handle<TextGUI> timerText;
    Handle<Animator> animator;  ///< its "Play" is set while there are boxes

    Handle<SponsorsContentWindow> window;
    Handle<Canvas> canvas;
    Disposable timer;
};

}  // namespace Vrumble
