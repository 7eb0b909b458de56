#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// Base of the parts of the world that act on bodies.
class RigidbodyAffector : public Component {
    REFLECT_CLASS(RigidbodyAffector, BASES(Component))
public:
    virtual void Affect(Body& body) = 0;
};

}  // namespace Vrumble
