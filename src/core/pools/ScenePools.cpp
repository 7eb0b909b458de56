/*
 * Finds a scene's pools through its ScenePools component, and an item's pool through the template
 * id recorded for that item.
 */
#include "core/pools/ScenePools.h"

#include "core/lifetime/PerScene.h"

namespace Vrumble {

DEFINE_TYPE(ScenePools, BASES(Component))

ScenePools& ScenePools::Current() {
    return PerScene<ScenePools>::Current("[POOLS]");
}

std::shared_ptr<IPool> ScenePools::FindPoolOf(const Component& item) {
    for (const ScenePools* scene : PerScene<ScenePools>::All())
        if (const auto id = scene->cachedIds.find(item.Owner().Id()); id != scene->cachedIds.end())
            return scene->pools.at(id->second);
    // Items from Pools::CreatePool end here, as it records no id.
    return nullptr;
}

}  // namespace Vrumble
