#pragma once

#include <memory>
#include <unordered_map>

#include "core/pools/IPool.h"

namespace Vrumble {

/// The scene object "[POOLS]": it knows the pools of its scene, and their free items lie below it.
class ScenePools final : public Component {
public:
    DECLARE_TYPE(ScenePools)

    /// The pools of the scene being activated, else of the active one.
    static ScenePools& Current();
    /// The pool that made the item, in whichever open scene, or null.
    static std::shared_ptr<IPool> FindPoolOf(const Component& item);

    std::unordered_map<ObjectId, std::shared_ptr<IPool>> pools;  ///< by the template's scene object
    std::unordered_map<ObjectId, ObjectId> cachedIds;            ///< from an item's scene object to the template's
};

}  // namespace Vrumble
