/*
 * Writes the mode's description once, on entry; later updates leave it alone.
 */
#include "ui/ride/hud/DummyGameModeUI.h"

namespace Vrumble {

DEFINE_TYPE(DummyGameModeUI, BASES(GameModeUI<GameMode>) FIELDS(infoView))

void DummyGameModeUI::Entry() {
    infoView->SetText(Mode().GetStringedView());
}

}  // namespace Vrumble
