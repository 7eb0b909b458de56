#pragma once

#include "world/interaction/InteractionEntry.h"

namespace Vrumble {

/// Does something when a thing was touched.
class IListener {
public:
    virtual ~IListener() = default;
    virtual void OnInteract(const Interaction& interaction) = 0;
};

}  // namespace Vrumble
