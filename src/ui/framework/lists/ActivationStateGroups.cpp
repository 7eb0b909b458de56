#include "ui/framework/lists/ActivationStateGroups.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(ActivationStateGroups, BASES(Component) FIELDS(defaultState, states) CALLS(SetState))

void ActivationStateGroups::SetState(int newState) {
    const int count = static_cast<int>(states.size());
    const int current = std::clamp(newState, 0, std::max(count - 1, 0));
    for (int i = 0; i < count; ++i)
        for (const Handle<SceneObject>& object : states[i])
            if (object) object->SetActive(i == current);
}

}  // namespace Vrumble
