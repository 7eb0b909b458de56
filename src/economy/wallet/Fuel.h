#pragma once

#include <cstdint>

#include "economy/wallet/FuelSettings.h"
#include "engine/events/Event.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// What rides cost. It comes back with real time, also while nobody plays, until the tank is full. More than a full
/// tank can be added; that stays until it is used up.
///
/// Changes reach the file when the wealth is saved next.
class Fuel {
    DECLARE_RECORD(Fuel)

public:
    Fuel() : Fuel(FuelSettings::GetActualSettings()) {}
    explicit Fuel(FuelSettings& settings);

    /// Whether the player rides for free. Then the tank counts as full, and nothing is spent.
    static bool IsEndlessMode();

    int MaxValue() const { return settings->MaxValue(); }
    int RideCost() const { return settings->RideCost(); }
    float CurrentValue() const;
    int WholeCurrent() const;
    /// How long one portion of fuel takes to come back.
    float SecondsToRestore() const { return settings->RestoreTime(); }
    bool IsEnoughToRide() const { return IsEndlessMode() || CurrentValue() >= float(RideCost()); }
    bool IsFull() const { return IsEndlessMode() || CurrentValue() >= float(MaxValue()); }
    /// When the fuel last changed: local time, to the second.
    DateTime LastChanging() const;

    /// What a new player has.
    void SetDefaultValue();
    /// False, and no change, when there is less than that.
    bool TrySpend(int value);
    bool TrySpendForRide() { return TrySpend(RideCost()); }
    void Add(float value) { Set(CurrentValue() + value); }
    /// A whole tank on top of what there is.
    void AddToFull() { Add(float(MaxValue())); }
    void AddFromAds() { Add(settings->AdsRestorValue()); }

    Event<>& FuelChanged() { return fuelChanged; }

private:
    void Set(float value);

    Handle<FuelSettings> settings;
    float lastValue = 0;                ///< at the last change
    std::int64_t lastChangingUnix = 0;  ///< when that was, in seconds since 1970, local time
    Event<> fuelChanged;
};

}  // namespace Vrumble
