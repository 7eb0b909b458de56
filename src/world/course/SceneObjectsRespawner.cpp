/*
 * Copies the children of a root into an inactive holder and later replaces the live ones with
 * fresh copies. The snapshot has to finish before a respawn does anything. A respawn sets the live
 * children aside at once, then brings the copies back one a frame and destroys the old ones last.
 */
#include "world/course/SceneObjectsRespawner.h"

#include <cstddef>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(SceneObjectsRespawner, BASES(Component) FIELDS(root) CALLS(Respawn))

Transform& SceneObjectsRespawner::CreateHolder(const std::string& name) const {
    SceneObject& holder = *SceneObject::Create(name, root);
    holder.SetActive(false);
    return holder.GetTransform();
}

std::vector<Transform*> SceneObjectsRespawner::LiveChildren() const {
    std::vector<Transform*> children = root->Children();
    // Both holders lie below the root themselves and must be neither copied nor set aside.
    std::erase_if(children, [this](const Transform* child) { return child == cachedRoot || child == forDeleting; });
    return children;
}

Routine SceneObjectsRespawner::TakeSnapshot() {
    if (!root) root = &GetTransform();
    cachedRoot = &CreateHolder("Cached Root");
    co_await NextFrame();
    for (const Transform* child : LiveChildren()) Instantiate(child->Owner(), cachedRoot.Get())->SetName(child->Name());
    forDeleting = &CreateHolder("For Deleting");
}

void SceneObjectsRespawner::Respawn() {
    // This holder is made last, so it also tells that the snapshot is complete.
    if (!forDeleting) return;
    restoring.Stop();  // or what it has yet to bring would come twice
    for (Transform* child : LiveChildren()) child->SetParent(forDeleting);
    restoring = Run(Restore());
}

Routine SceneObjectsRespawner::Restore() {
    constexpr float DeletionGap = 0.2f;  // seconds

    for (const Transform* original : cachedRoot->Children()) {
        co_await NextFrame();
        Instantiate(original->Owner(), root.Get())->SetName(original->Name());
    }
    // A list of handles stays valid while objects go during the waits.
    const std::vector<Handle<Transform>> replaced(forDeleting->Children().begin(), forDeleting->Children().end());
    for (std::size_t i = 0; i < replaced.size(); ++i) {
        co_await NextFrame();
        // The first goes after 0.2 s, the fifth after 1 s, which spreads the work.
        if (replaced[i]) DestroyAfter(&replaced[i]->Owner(), DeletionGap * float(i + 1));
    }
}

}  // namespace Vrumble
