#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Scenes.h"

namespace Vrumble::Legacy {

/// Makes a component the one of its kind for the whole process: its object outlives the scenes. When there is one
/// already, the newcomer's object is destroyed at once and the answer is false.
template <class T>
bool KeepSingle(T& component, Handle<T>& instance) {
    if (instance) {
        DestroyNow(&component.Owner());
        return false;
    }
    instance = &component;
    Scenes::Keep(component.Owner());
    return true;
}

}  // namespace Vrumble::Legacy
