/*
 * Shows a rarity's name and colour on a tab and slides its content between two x positions.
 * Selecting and deselecting each do two things: the subscriptions made in OnCreate swap the look,
 * and the overrides start a slide through Moving. `moving` holds the one slide under way.
 */
#include "ui/menu/garage/RarityView.h"

#include <optional>

#include "engine/events/Streams.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(RarityView, BASES(SelectableUIItem)
                            FIELDS(button, text, background, content, xShift, animationTime, chosenFace, chosenText))

void RarityView::OnCreate() {
    // Read once before any slide, since both ends are measured from it: a start at 20 with a shift
    // of 100 puts the selected content at 120.
    xDefaultPosition = content->AnchoredPosition().x;
    Own(button->Clicked().Add([this] { InvokeClicked(); }));
    Own(Selected().Subscribe([this] { ShowChosen(true); }));
    Own(Deselected().Subscribe([this] { ShowChosen(false); }));
}

void RarityView::SetRarity(Rarity* value) {
    rarity = value;
    text->SetText(value->GroupName());
    background->SetColor(value->GetColor());
}

void RarityView::ShowChosen(bool isChosen) const {
    if (chosenFace) chosenFace->SetActive(isChosen);
    text->GetComponent().ShowInstead(isChosen ? std::optional(chosenText) : std::nullopt);
}

void RarityView::Moving(float x) {
    // Stops a slide that is still running, so that two never pull at the content; the new one sets
    // out from wherever the old one got to.
    moving.Dispose();
    const float start = content->AnchoredPosition().x;
    moving = Own(Streams::EveryFrame().Subscribe([this, start, x, elapsed = 0.f](Unit) mutable {
        elapsed += Time::Delta();
        // Checked before the division, so an animation time of 0 jumps straight to x, and the last
        // step lands on x exactly.
        const bool isThere = elapsed >= animationTime;
        content->SetAnchoredPosition(
            {isThere ? x : Lerp(start, x, elapsed / animationTime), content->AnchoredPosition().y});
        if (isThere) moving.Dispose();
    }));
}

}  // namespace Vrumble
