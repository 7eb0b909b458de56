#pragma once

#include "ui/framework/texts/TextGUI.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

/// The display of modes without one of their own: says in words what they are.
class DummyGameModeUI final : public GameModeUI<GameMode> {
    DECLARE_TYPE(DummyGameModeUI)
protected:
    void Entry() override;
    void UpdateView() override {}
    void GameOver() override {}

private:
    Handle<TextGUI> infoView;
};

}  // namespace Vrumble
