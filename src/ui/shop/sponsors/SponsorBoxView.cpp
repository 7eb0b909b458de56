/*
 * Sets all four objects on every call, so one background is on, the check mark appears only with
 * the collected one, and nothing lingers from an earlier look.
 */
#include "ui/shop/sponsors/SponsorBoxView.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SponsorBoxView, BASES(UiPart) FIELDS(backgroundCollected, backgroundCurrent, backgroundUncollected, check))

void SponsorBoxView::SetLook(Look look) {
    backgroundCollected->SetActive(look == Look::Collected);
    backgroundCurrent->SetActive(look == Look::Current);
    backgroundUncollected->SetActive(look == Look::Uncollected);
    check->SetActive(look == Look::Collected);
}

}  // namespace Vrumble
