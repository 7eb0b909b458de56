#include "ui/framework/motion/AlphaAnimation.h"

#include "engine/base/Error.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/CanvasGroup.h"

namespace Vrumble {

DEFINE_TYPE(CanvasGroupAlpha, BASES(Component) FIELDS(canvasGroup))
DEFINE_TYPE(AlphaAnimation, BASES(Component) FIELDS(duration, min, max))

CanvasGroup& CanvasGroupAlpha::Group() const {
    CanvasGroup* group = canvasGroup ? canvasGroup.Get() : Get<CanvasGroup>();
    if (!group) throw InvalidOperationError("\"" + Name() + "\" has no CanvasGroup");
    return *group;
}

float CanvasGroupAlpha::Alpha() const {
    return Group().Alpha();
}

void CanvasGroupAlpha::SetAlpha(float value) {
    Group().SetAlpha(value);
}

void AlphaAnimation::OnCreate() {
    target = Get<IHasAlpha>();
}

void AlphaAnimation::OnEnable() {
    tempTime = 0;
    if (target) target->SetAlpha(min);
}

void AlphaAnimation::OnFrame() {
    if (target) target->SetAlpha(Lerp(min, max, PingPong(tempTime, duration) / duration));
    tempTime += Time::Delta();
}

}  // namespace Vrumble
