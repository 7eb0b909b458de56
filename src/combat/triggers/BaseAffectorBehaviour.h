#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Something that acts on targets of a kind: colliders, bodies or cars.
template <class T>
class IAffector {
public:
    virtual ~IAffector() = default;
    virtual void Affect(T& target) = 0;
};

/// Base of the parts of the world that act on what comes near. They differ in how they find their targets.
template <class T>
class BaseAffectorBehaviour : public Component, public IAffector<T> {
protected:
    BaseAffectorBehaviour() = default;
};

}  // namespace Vrumble
