#pragma once

#include "core/routines/Routines.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// Runs the action on the component in the next frame.
inline RoutineHandle OnNextFrame(Component& component, std::function<void()> action) {
    return component.Run(Routines::OnNextFrameRoutine(std::move(action)));
}

/// `Instantiate(component, parent)` copies the component's whole object: below the parent the copy has the local place
/// that the source has below its own.
using Engine::Instantiate;

/// Whether there was an object and it is gone. False for a handle that never had one.
template <class T>
bool IsDestroyed(const Handle<T>& object) {
    return object.Id() != 0 && !object;
}

/// Whether it is scaled down along all three axes.
inline bool IsSmall(const Transform& transform) {
    const Vector3 scale = transform.LocalScale();
    return scale.x < 1 && scale.y < 1 && scale.z < 1;
}

}  // namespace Vrumble
