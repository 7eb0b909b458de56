/*
 * Decides at Init whether the marker's object stays active, and remembers across instances whether
 * it has had its turn.
 */
#include "ui/menu/garage/AvailableCarDisplay.h"

#include "app/profile/Profile.h"
#include "engine/scene/SceneObject.h"
#include "ui/menu/older/CarCatalogueService.h"

namespace Vrumble {

DEFINE_TYPE(AvailableCarDisplay, BASES(Component) CALLS(Init, SetShowed))

void AvailableCarDisplay::Init() {
    Subscribe();
    const bool isOver = (showed || !IsPlannedShow()) && !CarCatalogueService::HasResentlyOpened();
    // Cleared before SetShowed can set it again, so after Init it is true only when the marker was
    // hidden.
    showed = false;
    if (isOver) SetShowed();
}

void AvailableCarDisplay::SetShowed() {
    showed = true;
    Owner().SetActive(false);
}

bool AvailableCarDisplay::IsPlannedShow() {
    return !Profile::IsFirstSession();
}

}  // namespace Vrumble
