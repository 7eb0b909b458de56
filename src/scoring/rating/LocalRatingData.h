#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "engine/events/Disposable.h"
#include "engine/events/Stream.h"
#include "engine/time/DateTime.h"
#include "scoring/rating/IWorldTimeProvider.h"
#include "scoring/rating/LocalLeaderBoard.h"
#include "scoring/rating/RatingData.h"
#include "scoring/rating/SaveSchema.h"

namespace Vrumble {

/// One rating: a contest for points against bots, in periods of seven minutes. When a period ends, the player's place
/// is kept and the next one begins. However long the game was closed, that makes one new period.
class LocalRatingData final : public IRatingDataProvider {
public:
    LocalRatingData(std::unique_ptr<IWorldTimeProvider> timeProvider, SaveSchema schema);
    LocalRatingData(const LocalRatingData&) = delete;

    /// Bots move only when somebody asks.
    Stream<RatingData> Request() override { return request; }

    void IncreaseScore(std::int64_t delta) { currentScore += delta; }
    /// Counted points are in memory only until this, or the start of a period.
    void Save() const;

    static DateTime GetEndTimeOfNextRating(DateTime now) { return now + TimeSpan::FromMinutes(7); }

private:
    /// Requests wait until `step` has run.
    void WithNextTime(void (LocalRatingData::*step)(DateTime));
    void Resume(DateTime now);
    void StartPeriod(DateTime now);
    void SetPeriodTimer(DateTime now);
    void CountNewPoints();
    RatingData GetData(DateTime now);

    std::unique_ptr<IWorldTimeProvider> timeProvider;
    SaveSchema schema;

    std::int32_t ratingId;
    std::int32_t previousPlayerRank;  ///< -1 for none
    std::int64_t currentScore;
    std::int64_t endTime;  ///< seconds since 1970, UTC
    std::optional<LocalLeaderBoard> bots;
    std::int64_t prevScore;  ///< the player's points of all times, as last seen

    std::optional<Stream<DateTime>> pendingTime;
    Stream<RatingData> request;
    DisposableSet periodTimer;
    DisposableSet subscriptions;
};

}  // namespace Vrumble
