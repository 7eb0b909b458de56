#pragma once

#include "core/Vrumble.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// Something that does damage on behalf of a body: who set it off answers for it.
class IPhysicalCausal {
public:
    virtual ~IPhysicalCausal() = default;
    virtual Body* Initiator() const = 0;
    virtual void SetInitiator(Body* value) = 0;
};

}  // namespace Vrumble
