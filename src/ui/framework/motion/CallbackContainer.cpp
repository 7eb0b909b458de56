#include "ui/framework/motion/CallbackContainer.h"

#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(CallbackContainer, BASES(Component) FIELDS(onInvokeEvent) CALLS(InvokeCallback, StartAnimAndWaitForEnd))

void CallbackContainer::StartAnimAndWaitForEnd() {
    const auto tellState = [this] { Console::Log(Format("current hash: {0}", CurrentAnimState().fullPathHash)); };
    tellState();
    animator->SetTrigger("dropped");
    SkipAnims(2);
    tellState();
}

void CallbackContainer::SkipAnims(int count, std::function<void()> onEnd) {
    Run(Skip(this, count, std::move(onEnd)));
}

Routine CallbackContainer::Skip(Handle<CallbackContainer> container, int count, std::function<void()> onEnd) {
    Console::Log(Format("skipping {0} animations", count));
    for (int i = 0; i < count; ++i) {
        const std::int32_t before = container->CurrentAnimState().fullPathHash;
        while (container->CurrentAnimState().fullPathHash == before) co_await NextFrame();
        Console::Log("skipped anim");
    }
    if (onEnd) onEnd();
    Console::Log(Format("skipped {0} animations ({1})", count, container->CurrentAnimState().fullPathHash));
}

}  // namespace Vrumble
