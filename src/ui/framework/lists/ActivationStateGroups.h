#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Several groups of objects, one of which is active at a time.
class ActivationStateGroups final : public Component {
    DECLARE_TYPE(ActivationStateGroups)
public:
    /// The nearest group when there is none of that number. An object of several groups goes by the last of them.
    void SetState(int newState);

protected:
    void OnEnable() override { SetState(defaultState); }

private:
    int defaultState = 0;
    std::vector<std::vector<Handle<SceneObject>>> states;
};

}  // namespace Vrumble
