#pragma once

#include <functional>

#include "core/Vrumble.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// Knows the bodies that no explosion or force field moves. Whoever marks one takes the mark away again.
class PhysicsEffects {
public:
    static bool IsImmune(const Body& body);
    /// False without a body.
    static bool CanAffected(const Body* body);
    /// Runs the effect if it can. Whether it did.
    static bool TryAffect(Body* body, const std::function<void(Body&)>& effect);
    /// Returns whether the body wasn't immune before.
    static bool MarkAsImmune(const Body& body);
    /// Returns whether the body was immune.
    static bool RemoveFromImmunes(const Body& body);
};

}  // namespace Vrumble
