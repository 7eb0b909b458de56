/*
 * Returns an item to the pool that made it, in whichever open scene that is, and creates the scene
 * objects under which free items are kept.
 */
#include "core/pools/Pools.h"

#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

bool Pools::PutBack(Component* item) {
    if (!item) return false;
    if (const std::shared_ptr<IPool> pool = ScenePools::FindPoolOf(*item)) {
        pool->PutBack(item);
        return true;
    }
    Console::Warning("[POOLS] => Item not found!");
    return false;
}

Transform& Pools::CreateHolder(const Component& itemTemplate, Transform& parent) {
    return SceneObject::Create("Pool - " + itemTemplate.Name(), &parent)->GetTransform();
}

Transform& Pools::CustomPoolsContainer() {
    static Handle<Transform> container;
    // The static handle outlives a scene change, so a container from another scene is replaced by
    // one in the active scene.
    if (!container || container->GetScene() != Scenes::Active())
        container = &SceneObject::Create("[CUSTOM POOLS]")->GetTransform();
    return *container;
}

}  // namespace Vrumble
