#pragma once

#include "core/Vrumble.h"
#include "core/pools/IPoolItem.h"
#include "engine/scene/Component.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// What a wrecked prop leaves for a few seconds. It comes from a pool and goes back there.
class DestructionObject : public Component, public IPoolItem {
    DECLARE_TYPE(DestructionObject)
public:
    /// Called when the object stands in the prop's place. `by` is who ran into it; null for nobody.
    virtual void OnWrecked(Body* /*by*/) {}
};

}  // namespace Vrumble
