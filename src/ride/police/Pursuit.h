#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

struct PursuitInfo;

/// How badly the police want the player. It grows with the time of the ride and with every police car wrecked; each
/// 100 points are a rank.
class Pursuit {
public:
    using Info = PursuitInfo;

    static constexpr int kPointsPerRank = 100;
    static constexpr float kPointsPerSecond = 2;
    static constexpr int MaxRankEver = 5;

    /// Pursuit points earned by events, without the points for time.
    static float Points();
    static float TotalPoints();
    static void GainPoints(float points);
    /// Raised after every gain.
    static Event<>& OnPointsGained();
    /// A new ride begins without points.
    static void ResetPoints();

    static int GetRank(float points);
    static int Rank() { return GetRank(TotalPoints()); }
    /// The part of the way to the next rank. At the highest rank it goes on beyond 1.
    static float GetRankProgress(float points);
    static float CurrentRankProgress() { return GetRankProgress(TotalPoints()); }
};

}  // namespace Vrumble
