/*
 * Works out the fuel from the last stored value and the time since then, so nothing has to tick.
 * Each change goes through `Set`, which stores value and time together.
 */
#include "economy/wallet/Fuel.h"

#include <algorithm>
#include <cmath>

#include "app/abtests/AbWrappers.h"
#include "core/formats/FormatHelper.h"

namespace Vrumble {

DEFINE_TYPE(Fuel, FIELD_AS("Last Changing Unix", lastChangingUnix) FIELD_AS("Last Value", lastValue))

Fuel::Fuel(FuelSettings& settings) : settings(&settings) {
    SetDefaultValue();
}

bool Fuel::IsEndlessMode() {
    return AbWrappers::fuel_vs_interstitial::DisableFuel();
}

float Fuel::CurrentValue() const {
    const double elapsed = (DateTime::Now() - LastChanging()).TotalSeconds();
    const double room = double(MaxValue()) - lastValue;
    const double period = SecondsToRestore();
    // Above a full tank `room` is negative, and the surplus neither grows nor shrinks. With 10 of
    // 50 stored and 5 regained every 60 seconds, 120 seconds give 20.
    if (period <= 0 || elapsed <= 0 || room <= 0) return lastValue;
    return float(lastValue + std::clamp(settings->RestorValue() / period * elapsed, 0.0, room));
}

int Fuel::WholeCurrent() const {
    // Limited first, because converting a float that doesn't fit into an int is undefined.
    return int(std::clamp(CurrentValue(), -1e9f, 1e9f));
}

DateTime Fuel::LastChanging() const {
    return FormatHelper::UnixTimeStart + TimeSpan(lastChangingUnix * TimeSpan::TicksPerSecond);
}

void Fuel::SetDefaultValue() {
    Set(settings->DefaultValue() * AbWrappers::fuel_vs_interstitial::StartFuelCoefficient());
}

bool Fuel::TrySpend(int value) {
    if (IsEndlessMode()) return true;
    if (CurrentValue() < float(value)) return false;
    Add(float(-value));
    return true;
}

void Fuel::Set(float value) {
    // A value that isn't finite would carry over into every later sum.
    if (!std::isfinite(value)) return;
    lastValue = value;
    lastChangingUnix = FormatHelper::DateTimeToUnix(DateTime::Now());
    fuelChanged.RaiseGuarded();
}

}  // namespace Vrumble
