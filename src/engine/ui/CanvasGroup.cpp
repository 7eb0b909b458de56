/*
 * Holds opacity and press rules for an object and all below it. A group is entered in its object's
 * parts just while enabled, so walks through the tree pass over a disabled one. Setters announce
 * real changes, and stay silent while inactive, since OnEnable announces the group anyway.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/math/Numbers.h"

namespace Engine {

DEFINE_TYPE(CanvasGroup, BASES(UiPart) FIELDS(alpha, isInteractable, blocksPresses)
                             CALLS(SetAlpha, SetInteractable, SetBlocksPresses))

void CanvasGroup::SetAlpha(float value) {
    value = Clamp01(value);
    // Compared after clamping: 1.5 given to a group at 1 changes nothing.
    if (alpha == value) return;
    alpha = value;
    if (IsActive()) GetRectTransform().AnnounceCanvasGroup();
}

void CanvasGroup::SetInteractable(bool value) {
    if (isInteractable == value) return;
    isInteractable = value;
    if (IsActive()) GetRectTransform().AnnounceCanvasGroup();
}

void CanvasGroup::SetBlocksPresses(bool value) {
    if (blocksPresses == value) return;
    blocksPresses = value;
    if (IsActive()) GetRectTransform().AnnounceCanvasGroup();
}

bool CanvasGroup::AllowInteraction(const RectTransform& rect) {
    for (const Transform* place = &rect; place; place = place->Parent()) {
        const RectTransform* each = RectTransform::From(const_cast<Transform*>(place));
        // One group that forbids interaction is enough, at the object or anywhere above; a nearer
        // group can't lift it.
        if (each && each->parts.group && !each->parts.group->isInteractable) return false;
    }
    return true;
}

void CanvasGroup::OnEnable() {
    GetRectTransform().parts.group = this;
    GetRectTransform().AnnounceCanvasGroup();
}

void CanvasGroup::OnDisable() {
    // Cleared before the announcement, so whoever looks during it no longer finds the group.
    GetRectTransform().parts.group = nullptr;
    GetRectTransform().AnnounceCanvasGroup();
}

}  // namespace Engine
