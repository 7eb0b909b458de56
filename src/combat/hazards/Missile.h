#pragma once

#include "combat/hazards/Detonator.h"
#include "core/names/Literals.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/physics/LayerMatrix.h"

namespace Vrumble {

/// A shell that blows up on what it hits, and is gone.
class Missile final : public Detonator, public ICollisionReceiver {
    DECLARE_TYPE(Missile)
public:
    Body* GetBody() const;

private:
    void OnCollisionEnter(const Collision& collision) override;

    LayerMask detonationMask = Layers({Literals::LAYER::UNDESTRUCTABLE, Literals::LAYER::CAR, Literals::LAYER::Ground});
};

}  // namespace Vrumble
