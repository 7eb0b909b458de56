/*
 * Puts copies of the template under the spawner, either by itself from OnStart or on a call to
 * CreateAndSetParent, which works whatever spawnAtStart says.
 */
#include "world/props/placing/TemplateSpawner.h"

#include "core/physics/PhysicsExtensions.h"
#include "core/routines/SceneComponentExtensions.h"

namespace Vrumble {

DEFINE_TYPE(TemplateSpawner, BASES(ObjectTemplateSpawner<SceneObject>) FIELDS(spawnAtStart, scale, targetScale)
                                 CALLS(CreateAndSetParent))

void TemplateSpawner::OnStart() {
    constexpr float Margin = 20;  // m around the picture
    if (!spawnAtStart) return;
    if (PhysicsExtensions::IsInCameraViewport(GetTransform(), Margin)) {
        InstantiateCurrentTemplate(&GetTransform());
    } else {
        OnNextFrame(*this, [this] { InstantiateCurrentTemplate(&GetTransform()); });
    }
}

void TemplateSpawner::CreateAndSetParent(Handle<Transform> parent) {
    Transform& copy = InstantiateCurrentTemplate(&GetTransform())->GetTransform();
    copy.SetParent(parent);
    // Comes after SetParent, so the scale counts relative to the new parent. DirectlySet replaces
    // the copy's local scale, and Multiply builds on the one it has there.
    if (scale == LocationOverrideType::DirectlySet) copy.SetLocalScale(targetScale);
    if (scale == LocationOverrideType::Multiply) copy.SetLocalScale(Scale(copy.LocalScale(), targetScale));
}

}  // namespace Vrumble
