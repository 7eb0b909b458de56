/*
 * Checks every frame whether one of its keys went down, then clicks the button if it can be used
 * and is the first thing hit at its middle.
 */
#include "ui/framework/buttons/ButtonKey.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"

namespace Vrumble {

DEFINE_TYPE(ButtonKey, BASES(Component) FIELDS(keys))

void ButtonKey::OnFrame() {
    // An empty list of keys ends here too.
    if (std::ranges::none_of(keys, &Input::WentDown)) return;
    auto* button = Get<Button>();
    if (!button || !button->CanInteract()) return;
    const RectTransform& rect = button->GetRectTransform();
    const Vector2 middle = rect.GetRect().Center();
    const Vector3 place = rect.ToWorld({middle.x, middle.y, 0});
    const std::vector<EventSystem::Hit> hits = EventSystem::HitsAt({place.x, place.y});
    // The first hit may be a label or picture inside the button, so it is compared by its place in
    // the hierarchy and not with the button's own graphic.
    if (!hits.empty() && hits.front().graphic->GetTransform().IsChildOf(rect)) button->Click();
}

}  // namespace Vrumble
