#pragma once

#include <string>

#include "carlogic/abilities/PowerupAbility.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// Leaves puddles of acid for whoever follows.
class AcidDrop final : public PowerupAbility {
    DECLARE_TYPE(AcidDrop)
protected:
    void ApplyEffect() override;
};

/// Rushes ahead behind a shield.
class Charge final : public PowerupAbility {
    DECLARE_TYPE(Charge)
protected:
    void ApplyEffect() override;

private:
    float coeff = 3;  ///< times as fast and strong
};

/// Rushes ahead as a ghost.
class Hyperjump final : public PowerupAbility {
    DECLARE_TYPE(Hyperjump)
protected:
    void ApplyEffect() override;

private:
    float coeff = 3;  ///< times as fast and strong
};

/// Leaves the police a copy of the car to chase.
class CloneAbility final : public PowerupAbility {
    DECLARE_TYPE(CloneAbility)
public:
    /// The class can't have that name: the powerup does.
    std::string TypeName() const override { return "Clone"; }

protected:
    void ApplyEffect() override;
};

/// Pushes away whatever comes near. No blast moves the car from then on.
class ForceField final : public PowerupAbility {
    DECLARE_TYPE(ForceField)
public:
    void Deactivate() override;

protected:
    void ApplyEffect() override;
    void OnDestroy() override;

private:
    Handle<SceneObject> fieldTemplate;
    float armorIncrease = 300;

    Handle<SceneObject> affector;
};

}  // namespace Vrumble
