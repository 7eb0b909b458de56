#pragma once

#include <algorithm>
#include <optional>
#include <string>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ClickPause.h"
#include "engine/ui/events/EventSystem.h"

namespace Vrumble {

/// What a player sees on the screen, and can reach with a finger.
namespace Sight {

/// The middle in pixels.
inline Vector2 MiddleOf(const RectTransform& rect) {
    const Vector3 place = rect.ToWorld({rect.GetRect().Center().x, rect.GetRect().Center().y, 0});
    return {place.x, place.y};
}

/// Whether it is drawn, and not too faint to be made out. Something else may cover it.
inline bool IsDrawn(const Graphic& graphic) {
    const Canvas* canvas = Canvas::Of(graphic.GetTransform());
    if (!graphic.IsActive() || !canvas || !canvas->IsShown()) return false;
    float alpha = graphic.ShownColor().a;
    for (const RectTransform* rect = &graphic.GetRectTransform(); rect; rect = rect->ParentRect()) {
        if (rect->parts.group) alpha *= rect->parts.group->Alpha();
        if (rect->parts.canvas) alpha *= rect->parts.canvas->Alpha();
    }
    return alpha > 0.5f;
}

/// Whether nothing covers its middle.
inline bool IsSeen(const Button& button) {
    const auto hits = EventSystem::HitsAt(MiddleOf(button.GetRectTransform()));
    return !hits.empty() && hits.front().graphic->GetTransform().IsChildOf(button.GetTransform());
}

/// Whether a press on its middle would be taken: nothing covers it, and it hasn't only just appeared.
inline bool CanReach(const Button& button) {
    return !ClickPause::Holds(button.GetTransform()) && IsSeen(button);
}

/// The middle of a button that takes presses: the first of that name, or right inside an object of that name.
inline std::optional<Vector2> Reach(const std::string& name) {
    for (const Button* button : Scenes::FindAll<Button>())
        if ((button->Name() == name || button->GetTransform().Parent()->Name() == name) && CanReach(*button))
            return MiddleOf(button->GetRectTransform());
    return std::nullopt;
}

/// The same, as soon as the button is ready: a player waits for that, too. `step` lets a frame pass.
template <class Step>
std::optional<Vector2> Await(const std::string& name, Step&& step) {
    for (int frames = 0; frames < 60 && !Reach(name); ++frames) step();
    return Reach(name);
}

/// Whether a canvas that is shown has exactly that text.
inline bool Reads(const std::string& words) {
    return std::ranges::any_of(Scenes::FindAll<Text>(), [&](const Text* text) {
        return text->GetText() == words && Canvas::Of(text->GetTransform())->IsShown();
    });
}

}  // namespace Sight

}  // namespace Vrumble
