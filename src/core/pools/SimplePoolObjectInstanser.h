#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Shows a pooled effect at its own place, once, and goes away.
class SimplePoolObjectInstanser : public Component {
public:
    DECLARE_TYPE(SimplePoolObjectInstanser)

    void InstantiateTemplate();

private:
    Handle<Transform> itemTemplate;
    float lifeTime = 7;  ///< seconds of game time
};

}  // namespace Vrumble
