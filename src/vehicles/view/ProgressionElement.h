#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// What a car shows of its upgrades, from one level on and up to another.
struct ProgressionElement {
    REFLECT_RECORD(ProgressionElement, FIELDS(managedElements, enableLevel, disableLevel))

    void Apply(int currentLevel) const {
        const bool staysOn = disableLevel <= enableLevel;
        const bool isShown = currentLevel >= enableLevel && (staysOn || currentLevel < disableLevel);
        for (SceneObject* element : managedElements)
            if (element) element->SetActive(isShown);
    }

    std::vector<Handle<SceneObject>> managedElements;
    int enableLevel = 0;
    int disableLevel = 0;  ///< the first level without them; nothing up to `enableLevel`
};

}  // namespace Vrumble
