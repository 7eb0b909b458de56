/*
 * Compares the lost part of the hull's integrity with a list of thresholds and adds one effect for
 * each that is reached. The size of `shown` is also the index of the next level, so both lists
 * must keep the same order.
 */
#include "vehicles/view/CarDamageFX.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(CarDamageFX, BASES(Component) FIELDS(canShowAllAtOnce, damageLevels))

void CarDamageFX::DamageLevelCheck(float damageCoeff) {
    if (damageCoeff <= lastCoeff) {
        Repaired();
        lastCoeff = damageCoeff;
        return;
    }
    // A first hit of 0.9 passes both default thresholds, 0.4 and 0.8. Unless all may show at once,
    // the second waits for a later check with a higher value.
    while (IsNextDamageLevelReached(damageCoeff)) {
        ShowNextLevel();
        lastCoeff = damageCoeff;
        if (!canShowAllAtOnce) break;
    }
}

void CarDamageFX::ShowAll() {
    while (shown.size() < damageLevels.size()) ShowNextLevel();
}

bool CarDamageFX::IsNextDamageLevelReached(float damageCoeff) const {
    return shown.size() < damageLevels.size() && damageLevels[shown.size()].damageCoeff <= damageCoeff;
}

void CarDamageFX::ShowNextLevel() {
    const SceneObject* effect = damageLevels[shown.size()].fxTemplate;
    // A level without a template still stores a null, or the count would stick at that level.
    shown.push_back(effect ? Instantiate(*effect, &GetTransform()) : nullptr);
}

void CarDamageFX::Repaired() {
    for (SceneObject* effect : shown) Destroy(effect);
    shown.clear();
}

}  // namespace Vrumble
