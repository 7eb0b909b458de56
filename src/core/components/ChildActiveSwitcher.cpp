/*
 * Switches the first child through SetChildActive; the toggle reads that child's own flag and
 * passes on the opposite.
 */
#include "core/components/ChildActiveSwitcher.h"

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(ChildActiveSwitcher, BASES(Component) CALLS(SetChildActive, SwitchChildActivity))

void ChildActiveSwitcher::SetChildActive(bool value) {
    const auto& children = GetTransform().Children();
    if (children.empty()) throw InvalidOperationError("'" + Name() + "' has no child to switch");
    children.front()->Owner().SetActive(value);
}

void ChildActiveSwitcher::SwitchChildActivity() {
    const auto& children = GetTransform().Children();
    // Checked here because SetChildActive throws without a child, while the toggle must stay
    // silent.
    if (!children.empty()) SetChildActive(!children.front()->Owner().IsActiveSelf());
}

}  // namespace Vrumble
