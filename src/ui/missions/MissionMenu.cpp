/*
 * Sends the presentor back to the current mission whenever the window is shown.
 */
#include "ui/missions/MissionMenu.h"

#include "ui/missions/MissionPresentor.h"

namespace Vrumble {

DEFINE_TYPE(MissionMenu, BASES(NavigableWindow) FIELDS(presentor))

void MissionMenu::OnShow() {
    presentor->SetViewToCurrent();
}

}  // namespace Vrumble
