#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Smoke, fire and the like that show how badly a car is hurt. They appear at its own place, and any repair ends them.
class CarDamageFX final : public Component {
    DECLARE_TYPE(CarDamageFX)
public:
    struct DamageLevel {
        REFLECT_RECORD(DamageLevel, FIELDS(damageCoeff, fxTemplate))
        float damageCoeff = 0;  ///< shows from that part of the hull's integrity on
        Handle<SceneObject> fxTemplate;
    };

    void OnIntegrityChanged(float takedDamage, float integrity) { DamageLevelCheck(takedDamage / integrity); }
    /// A wreck shows every level.
    void ShowAll();

    /// `damageCoeff` is the part of the hull's integrity that is lost. No more than at the last change counts as a
    /// repair.
    void DamageLevelCheck(float damageCoeff);
    bool IsNextDamageLevelReached(float damageCoeff) const;
    /// Takes all effects away.
    void Repaired();

private:
    void ShowNextLevel();

    bool canShowAllAtOnce = false;                                  ///< otherwise each hit shows one more level at most
    std::vector<DamageLevel> damageLevels{{0.4f, {}}, {0.8f, {}}};  ///< the weakest first

    std::vector<Handle<SceneObject>> shown;  ///< one for each level reached
    float lastCoeff = 0;                     ///< when that last changed
};

}  // namespace Vrumble
