#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "core/localization/LocalizableString.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class GameMode;
class TextGUI;

/// The card of a game mode. The selected one stands out by its size.
class ModeView final : public DisposableBehaviour {
    DECLARE_TYPE(ModeView)
public:
    void Init(GameMode& value);
    GameMode* GetGameMode() const { return mode; }
    Event<>& Clicked() { return clicked; }

    void SetSelected(bool value) const;
    /// Shows whether the mode is still locked.
    void Refresh() const;

private:
    Handle<Button> button;
    Handle<SpriteImage> background;
    Handle<TextGUI> modeName;
    Handle<TextGUI> modeDescription;
    float deselectScale = 0.85f;
    Handle<SceneObject> locker;
    Handle<TextGUI> lockText;
    LocalizableString unlockDescription;  ///< takes the mission that opens the mode
    LocalizableString soonText;           ///< for a mode that no mission opens yet
    Handle<SceneObject> selector;

    Handle<GameMode> mode;
    Event<> clicked;
};

}  // namespace Vrumble
