/*
 * Keeps one list of paused objects with their end times. Begin adds to it; Holds drops the entries
 * that have ended, then walks up from a transform until it meets a paused object or a canvas.
 */
#include "engine/ui/controls/ClickPause.h"

#include <algorithm>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Control.h"

namespace Engine {
namespace {

struct PausedPart {
    Handle<SceneObject> object;
    double end;  ///< in real seconds
};

std::vector<PausedPart>& PausedParts() {
    static FirstUse<std::vector<PausedPart>> parts;
    return parts;
}

bool IsPaused(const SceneObject& object) {
    return std::ranges::any_of(PausedParts(), [&](const PausedPart& part) { return part.object.Get() == &object; });
}

}  // namespace

void ClickPause::Begin(SceneObject& object, double realSeconds) {
    // A second pause for an object is a second entry: with 2 seconds left, a new one of 0.5 ends
    // first and the older still holds.
    PausedParts().push_back({&object, Time::RealNow() + realSeconds});
    for (Control* control : object.GetAllInChildren<Control>())
        if (Holds(control->GetTransform())) control->OnRelease({});  // shows at once how it is now
}

bool ClickPause::Holds(const Transform& place) {
    if (PausedParts().empty()) return false;
    std::erase_if(PausedParts(), [now = Time::RealNow()](const PausedPart& part) { return part.end <= now; });
    for (const Transform* each = &place; each && !PausedParts().empty(); each = each->Parent()) {
        // Asked before the canvas check, so a pause begun on a canvas's own object still holds.
        if (IsPaused(each->Owner())) return true;
        const RectTransform* rect = RectTransform::From(const_cast<Transform*>(each));
        if (rect && rect->parts.canvas) return false;
    }
    return false;
}

}  // namespace Engine
