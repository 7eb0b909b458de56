#pragma once

#include "core/Vrumble.h"
#include "core/pools/IPoolItem.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// What a wrecked prop leaves for a few seconds. It comes from a pool and goes back there.
class DestructionObject : public Component, public IPoolItem {
    DECLARE_TYPE(DestructionObject)
public:
    /// It stands in the prop's place now. `velocity` is that of who wrecked it, in m/s; zero for nobody.
    virtual void OnWrecked(Vector3 /*velocity*/) {}
};

}  // namespace Vrumble
