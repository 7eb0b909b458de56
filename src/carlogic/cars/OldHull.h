#pragma once

#include "engine/events/Event.h"
#include "engine/time/Routine.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/damage/SimpleHull.h"

namespace Vrumble {

struct Damage;
class DamageSource;
struct HullStats;

/// The hull of an older car. Each point of armour stops 2.5 points of a hit and weakens the rest. No damage profile has
/// a say: there are no segments, and no time in which hits don't count.
class OldHull final : public SimpleHull {
public:
    static constexpr float ARMOR_DMG_REDUCTION_FACTOR = 2.5f;
    static constexpr float DAMAGE_THRESHOLD = 0.5f;  ///< what the armour leaves of a hit counts from here on
    static constexpr float BASE_INTEGRITY = 120;
    static constexpr float RATE_STEP = 10;

    explicit OldHull(const HullStats& stats = {BASE_INTEGRITY, 1}) : SimpleHull(stats) {}

    /// A fatal hit doesn't raise `Crashed`: the car does the crashing.
    DamageResult TakeDamage(const Damage& damage) override;
    /// Raises `Crashed` every time.
    void Crash(const DamageSource& source) override;
    using SimpleHull::Repair;
    /// More than it has lost makes it stand more than a new one.
    bool Repair(float points) override;
    Event<>& OnRepair() { return repaired; }
    /// Hurts the hull past its armour.
    using SimpleHull::AddDamageTaked;
    float LastDamageTaked() const { return lastDamageTaked; }

    /// The hull's own values, without the armour that powerups lend it.
    const HullStats& Stats() const { return stats; }
    void SetStats(const HullStats& value) { stats = value; }
    void SetIntegrity(float value) { stats.integrity = value; }
    int GetIntegrityRate() const { return int((stats.integrity - BASE_INTEGRITY) / RATE_STEP); }

    /// Changes the hull's own armour, for good.
    void SetArmor(float value) override;
    /// Temporary armour lasts until `ResetArmor`, also that of `IncreaseArmor`.
    void SetTemporaryArmor(float value) { additionalArmor = value - stats.armor; }
    void ResetArmor() { additionalArmor = 0; }
    /// Run it on the car, so that it ends with the hull.
    Routine GainTemporaryArmor(float seconds, float additional);

private:
    float lastDamageTaked = 0;
    Event<> repaired;
};

}  // namespace Vrumble
