#pragma once

#include <utility>
#include <vector>

#include "core/names/Literals.h"
#include "core/scene/ComponentsSearchDepth.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::SceneObjectExtensions {

/// From now on it is a wreck that cars pass through, and after so many seconds it is gone.
inline void DelayedDestroy(SceneObject& object, float disappearTime) {
    object.SetLayer(Literals::LAYER::DESTROYED);
    DestroyAfter(&object, disappearTime);
}

inline bool IsTemplate(const SceneObject& object) {
    return object.IsTemplate();
}

/// The first T of each active object, in the order of the hierarchy; of the object itself also when it is inactive.
/// None for a missing object.
template <class T>
std::vector<T*> GetComponents(const SceneObject* object, ComponentsSearchDepth searchDepth) {
    std::vector<T*> result;
    if (!object || object->IsDestroyed()) return result;
    const auto search = [&](const SceneObject& each) {
        if (T* found = each.Get<T>()) result.push_back(found);
    };
    if (searchDepth == ComponentsSearchDepth::OnlyThisObject) {
        search(*object);
        return result;
    }
    for (const Transform* place : object->GetAllInChildren<Transform>())
        if (searchDepth == ComponentsSearchDepth::All || &place->Owner() != object) search(place->Owner());
    return result;
}

/// All of either class on the object.
template <class T, class K>
std::pair<std::vector<T*>, std::vector<K*>> GetSomeComponents(const SceneObject& object) {
    return {object.GetAll<T>(), object.GetAll<K>()};
}

}  // namespace Vrumble::SceneObjectExtensions
