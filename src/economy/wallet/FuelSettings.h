#pragma once

#include "core/settings/ScriptableSettings.h"

namespace Vrumble {

/// How much fuel there is, and how soon it comes back.
class FuelSettings final : public ScriptableSettings<FuelSettings> {
    DECLARE_TYPE(FuelSettings)

public:
    /// The fuel settings for players, or for developers' builds.
    static FuelSettings& GetActualSettings();
    static FuelSettings& ProSettings() { return LoadOrCreate_ProSettings(); }
    static FuelSettings& DevSettings() { return LoadOrCreate_DevSettings(); }

    int MaxValue() const { return maxValue; }
    float DefaultValue() const { return defaultValueCoeff * float(maxValue); }
    int RideCost() const { return rideCost; }
    float RestorValue() const { return restoreValue; }
    /// Seconds that it takes to regain `RestorValue`.
    float RestoreTime() const;
    /// What a watched advert gives this player.
    float AdsRestorValue() const;

private:
    int maxValue = 0;                ///< what the tank holds
    float defaultValueCoeff = 0.5f;  ///< how full a new player's tank is, 0 to 3
    int rideCost = 10;
    float restoreValue = 0;
    float restoreTime = 0;         ///< seconds
    float adsRestoreValue = 0;     ///< what a watched advert gives
    float bigAdsRestoreValue = 0;  ///< fuel for an advert in the test group with the larger refill
};

}  // namespace Vrumble
