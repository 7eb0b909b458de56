/*
 * Picks the fuel settings for this build, and adapts the refill time and the advert's gift to the
 * player's test groups.
 */
#include "economy/wallet/FuelSettings.h"

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbWrappers.h"
#include "core/app/PlatformConditioned.h"

namespace Vrumble {

DEFINE_TYPE(FuelSettings,
            BASES(ScriptableSettings<FuelSettings>) FIELDS(maxValue, defaultValueCoeff, rideCost, restoreValue,
                                                           restoreTime, adsRestoreValue, bigAdsRestoreValue))

FuelSettings& FuelSettings::GetActualSettings() {
    return PlatformConditioned::IsDevBuild() ? DevSettings() : ProSettings();
}

float FuelSettings::RestoreTime() const {
    // With a result of 0 or less, `Fuel::CurrentValue` adds nothing over time.
    return restoreTime * AbWrappers::fuel_vs_interstitial::FuelRestoreTimeCoefficient;
}

float FuelSettings::AdsRestorValue() const {
    // An amount left at its default of 0 makes the advert add nothing for that group.
    return ABSeparator::IsExperimental(ABTestNames::ab_more_fuel) ? bigAdsRestoreValue : adsRestoreValue;
}

}  // namespace Vrumble
