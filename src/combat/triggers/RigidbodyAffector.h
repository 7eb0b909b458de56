#pragma once

#include "combat/triggers/BaseAffectorBehaviour.h"

namespace Engine {
class Body;
}  // namespace Engine

namespace Vrumble {

/// Base of the parts of the world that act on bodies.
class RigidbodyAffector : public BaseAffectorBehaviour<Body> {
    REFLECT_CLASS(RigidbodyAffector, BASES(Component))
};

}  // namespace Vrumble
