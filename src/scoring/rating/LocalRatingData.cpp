/*
 * Runs a points contest in timed periods and restores it from storage when constructed. Steps that
 * need the time go through WithNextTime: Resume continues or replaces the stored period, and a
 * timer leads to StartPeriod at its end. StartPeriod turns the old score and bots into the
 * previous place, then resets both. Requests move the bots and report the standings, while score
 * events add to the current score.
 */
#include "scoring/rating/LocalRatingData.h"

#include <algorithm>
#include <string>
#include <utility>

#include "app/profile/Profile.h"
#include "core/formats/FormatHelper.h"
#include "core/logs/Log.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/Parsers.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

LocalRatingData::LocalRatingData(std::unique_ptr<IWorldTimeProvider> provider, SaveSchema saveSchema)
    : timeProvider(std::move(provider)),
      schema(std::move(saveSchema)),
      ratingId(CustomPrefs::GetInt(schema.ratingIdKey, 1)),
      previousPlayerRank(CustomPrefs::GetInt(schema.prevRankKey, -1)),
      currentScore(CustomPrefs::GetLong(schema.currentScoreKey)),
      endTime(CustomPrefs::GetLong(schema.endTimeKey)),
      prevScore(Score::Total().VrumblePoints()) {
    if (LocalLeaderBoard stored; SaveLoader::TryLoadAndParseJson<LocalLeaderBoard>(
            schema.fileName, &Parsers::JsonPlain<LocalLeaderBoard>, stored))
        bots = std::move(stored);

    request = Stream<RatingData>([this](Observer<RatingData> observer) {
                  const Stream<DateTime> time = pendingTime.value_or(timeProvider->Now().First());
                  return time.Map([this](DateTime now) { return GetData(now); }).Subscribe(std::move(observer));
              }).ShareWhilePending();
    subscriptions.Add(Score::OnScoreIncreased().Subscribe([this](const ScoreType& type) {
        if (type == ScoreType::VrumblePoints) CountNewPoints();
    }));
    // A ride that the player leaves takes its points out of the total, and nothing announces that.
    subscriptions.Add(Streams::EveryFrame().Subscribe(
        [this](Unit) { prevScore = std::min(prevScore, Score::Total().VrumblePoints()); }));
    // Comes last, because a provider may answer at once and Resume then runs right here, on the
    // bots loaded above.
    WithNextTime(&LocalRatingData::Resume);
}

void LocalRatingData::WithNextTime(void (LocalRatingData::*step)(DateTime)) {
    const Stream<DateTime> time = timeProvider->Now().First().ShareWhilePending();
    // Has to be set before subscribing: an immediate answer runs the step and the reset inside
    // Subscribe, and a later assignment would leave requests waiting on a finished stream.
    pendingTime = time;
    subscriptions.Add(time.Subscribe([this, step](DateTime now) {
        (this->*step)(now);
        pendingTime.reset();
    }));
}

// With now at 1000 and a stored end of 5000, the end is cut to 1420, seven minutes ahead.
void LocalRatingData::Resume(DateTime now) {
    const std::int64_t unixNow = FormatHelper::DateTimeToUnix(now);
    if (endTime < unixNow) return StartPeriod(now);
    // A clock that was set back would make this period last until its old end comes.
    endTime = std::min(endTime, FormatHelper::DateTimeToUnix(GetEndTimeOfNextRating(now)));
    // The bots may have failed to load while the period still runs. New ones then start at zero,
    // and the player keeps the score.
    if (!bots) bots = LocalLeaderBoard::Create(unixNow);
    SetPeriodTimer(now);
}

void LocalRatingData::StartPeriod(DateTime now) {
    // The id is raised inside the log call, so the increment must be kept if the message goes.
    Log::Console(Format("Start creating new rating with id: {0}", ++ratingId));
    endTime = FormatHelper::DateTimeToUnix(GetEndTimeOfNextRating(now));
    SetPeriodTimer(now);
    // Without the bots there is no place. Keeping the last period's place would pay its prize again.
    const bool hasPlace = bots && currentScore != 0;
    // Needs the old score and bots, so it comes before both are reset. A player without points
    // gets -1, and with it no prize.
    previousPlayerRank = hasPlace ? bots->GetStandings(Profile::Name(), currentScore, -1).GetPlayerRank() : -1;
    currentScore = 0;
    bots = LocalLeaderBoard::Create(FormatHelper::DateTimeToUnix(now));
    Save();
}

void LocalRatingData::SetPeriodTimer(DateTime now) {
    const auto seconds = double(endTime - FormatHelper::DateTimeToUnix(now));
    periodTimer.Clear();
    periodTimer.Add(Streams::Timer(seconds, Streams::Clocked::RealTime).Subscribe([this](Unit) {
        Log::Console("Time to init new Rating");
        WithNextTime(&LocalRatingData::StartPeriod);
    }));
}

void LocalRatingData::CountNewPoints() {
    const std::int64_t total = Score::Total().VrumblePoints();
    // A total of 550 after 500 adds 50. One below the last seen value counts whole, so 30 after
    // 500 adds 30.
    IncreaseScore(total < prevScore ? total : total - prevScore);
    prevScore = total;
}

// Relies on Resume or StartPeriod having run, since they make sure that there are bots. Requests
// get that by waiting for the pending time.
RatingData LocalRatingData::GetData(DateTime now) {
    const std::int64_t unixNow = FormatHelper::DateTimeToUnix(now);
    bots->Update(unixNow, schema);
    return {std::to_string(ratingId), endTime - unixNow,
            bots->GetStandings(Profile::Name(), currentScore, previousPlayerRank)};
}

void LocalRatingData::Save() const {
    const SaveBatch batch;
    CustomPrefs::SetInt(schema.ratingIdKey, ratingId);
    CustomPrefs::SetInt(schema.prevRankKey, previousPlayerRank);
    CustomPrefs::SetLong(schema.currentScoreKey, currentScore);
    CustomPrefs::SetLong(schema.endTimeKey, endTime);
    if (bots) SaveLoader::SaveJsonSimply(*bots, schema.fileName);
}

}  // namespace Vrumble
