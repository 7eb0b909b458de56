#pragma once

#include <vector>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

class GameMode;
class ModeView;

/// A card for each game mode.
class ModesView final : public View<> {
    DECLARE_TYPE(ModesView)
public:
    /// Raised when the player's choice is saved.
    Event<GameMode&>& GameModeSelected() { return gameModeSelected; }

protected:
    void OnInit() override;
    void OnShow() override;

private:
    void Highlight(ModeView& view);
    void Select();

    Handle<ModeView> cardTemplate;
    Handle<Transform> container;
    Handle<Button> selectButton;
    Handle<SceneObject> selectButtonDisableMask;  ///< covers the button for a locked mode

    std::vector<Handle<ModeView>> views;
    Handle<ModeView> lastSelected;
    Event<GameMode&> gameModeSelected;
};

}  // namespace Vrumble
