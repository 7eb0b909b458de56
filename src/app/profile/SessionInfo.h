#pragma once

#include <cstdint>

#include "app/profile/OfferInfo.h"

namespace Vrumble {

/// The presents for coming back every day.
struct DailyBonusInfo {
    DECLARE_RECORD(DailyBonusInfo)

    std::int32_t day = 0;        ///< how many were claimed so far
    std::int64_t lastClaim = 0;  ///< ticks, local time; 0: never

    DateTime LastClaim() const { return DateTime(lastClaim); }
    void SetLastClaim(DateTime date) { lastClaim = date.ticks; }
    /// The midnight after the last claim.
    DateTime GetNextBonusDate() const { return LastClaim().Date() + TimeSpan(TimeSpan::TicksPerDay); }
    void Reset() { *this = DailyBonusInfo(); }
    void OnClaim() {
        ++day;
        SetLastClaim(DateTime::Now());
    }
};

/// Adverts that the player has watched.
struct AdsInfo {
    DECLARE_RECORD(AdsInfo)

    std::uint8_t watchedToday = 0;
    std::int32_t watchedTotal = 0;

    static constexpr bool HasAvailable() { return true; }
    void OnWatched() {
        ++watchedToday;
        ++watchedTotal;
    }
    void OnNewDayStart() { watchedToday = 0; }
};

/// What is counted by the day and by the session. Changes are written with the next save of the profile.
struct SessionInfo {
    DECLARE_RECORD(SessionInfo)

    std::int64_t lastSession = 0;  ///< ticks, local time: its start
    DailyBonusInfo dailyBonus;
    std::int32_t sessionsCount = 0;
    std::int32_t reviveAppliedForHard = 0;  ///< today
    std::int32_t refuelWindowShowed = 0;
    AdsInfo ads;
    OfferInfo actualOffer;
    std::int32_t freeWheelSpins = 1;

    DateTime LastSession() const { return DateTime(lastSession); }
    void SetLastSession(DateTime date) { lastSession = date.ticks; }

    bool HasFreeWheelSpin() const { return freeWheelSpins > 0; }
    bool TrySpendFreeWheelSpin() {
        if (!HasFreeWheelSpin()) return false;
        --freeWheelSpins;
        return true;
    }

    void OnRefuelShowed() { ++refuelWindowShowed; }
    void OnNewDayDidStart() {
        ads.OnNewDayStart();
        reviveAppliedForHard = 0;
        freeWheelSpins = 1;
        OfferInfo::OnNewDayDidStart();
    }
};

}  // namespace Vrumble
