#pragma once

#include <string>
#include <vector>

#include "combat/triggers/RigidbodyAffector.h"
#include "engine/physics/LayerMatrix.h"

namespace Vrumble {

/// Pulls the bodies around it, or pushes them away, as long as it is there.
class Attractor final : public RigidbodyAffector {
    DECLARE_TYPE(Attractor)
public:
    enum class ForceType { Pull, Push };

    void Affect(Body& body) override;
    void ResetThrowValue() { throwedPlayer = false; }

protected:
    void OnPhysicsStep() override;

private:
    ForceType forceType = ForceType::Push;
    float maxForce = 1;  ///< newtons for each collider of the body
    float radius = 1;    ///< m
    LayerMask mask = 0;
    std::vector<std::string> tags;
    bool throwedPlayer = false;
};
ENUM_NAMES(Attractor::ForceType, Pull, Push)

}  // namespace Vrumble
