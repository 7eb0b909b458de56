#include "core/logs/MBEventLogger.h"

#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(MBEventLogger, BASES(Component) FIELDS(enabledEvents))

void MBEventLogger::OnCreate() {
    OnEvent(EventType::Create);
    const auto listen = [this](Event<>& event, EventType type) {
        Own(event.Subscribe([this, type] { OnEvent(type); }));
    };
    if (RectTransform* rect = RectTransform::From(&GetTransform())) {
        listen(rect->SizeChanged(), EventType::SizeChanged);
        listen(rect->CanvasChanged(), EventType::CanvasChanged);
        listen(rect->CanvasGroupChanged(), EventType::CanvasGroupChanged);
    }
    if (Animator* animator = Get<Animator>()) listen(animator->Applied(), EventType::AnimationApplied);
}

void MBEventLogger::OnEvent(EventType type) const {
    if (static_cast<int>(type) & ~static_cast<int>(enabledEvents)) return;
    Console::Log(Format("{0}'s {1} did recieved event {2}", Name(), GetType().name, type));
}

}  // namespace Vrumble
