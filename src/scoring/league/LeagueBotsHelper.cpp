/*
 * Mixes invented contestants into the server's table so that a small league looks fuller. The bots
 * are kept in one object, loaded from the file on first use, and belong to a single league id. A
 * call for another id replaces them; otherwise their scores are raised by the time that has
 * passed, saved and merged into the table.
 */
#include "scoring/league/LeagueBotsHelper.h"

#include <algorithm>
#include <functional>
#include <string>
#include <utility>

#include "core/collections/RandomItem.h"
#include "core/storage/SaveLoader.h"
#include "core/values/IntSpan.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/time/DateTime.h"
#include "scoring/bots/FakePlayersService.h"
#include "scoring/league/LeagueData.h"
#include "scoring/league/LeagueLog.h"

namespace Vrumble {
namespace {

LeagueBotsData& StoredLeagueBots() {
    static FirstUse<LeagueBotsData> stored;
    return stored.Get([](LeagueBotsData& data) {
        data = SaveLoader::LoadFromJsonSimply<LeagueBotsData>(LeagueBotsHelper::kFileName);
    });
}

// Three players get 10 to 15 bots, eight get 4 to 7, and nine get none. An empty list never counts
// as valid, so in that last case the next call decides anew.
void CreateLeagueBots(LeagueBotsData& data, std::int32_t id, std::size_t playerCount) {
    constexpr IntSpan StartScore = IntSpan::Create(0, 91);
    const int count = playerCount < 4    ? IntSpan::Create(10, 15).RollRandom()
                      : playerCount <= 8 ? IntSpan::Create(4, 7).RollRandom()
                                         : 0;
    data.Reset(id);
    for (int i = 0; i < count; ++i)
        data.Bots.push_back({-1, GetRandomItem(FakePlayersService::Instance().Names()), StartScore.RollRandom()});
    LeagueLog::Add(Format("created {0} league bots for id {1}; source count: {2}", count, id, playerCount));
}

// The points are worked out from the whole elapsed time, not added to the last score; a lower roll
// therefore leaves a bot where it was. After 7200 seconds, a roll of 300 with multiplier 2 gives 2
// * 300 * 0.5 * 2 = 600.
void AdvanceLeagueBots(LeagueBotsData& data, std::int64_t elapsedSeconds, std::int32_t multiplier) {
    constexpr IntSpan PointsInTwoHours = IntSpan::Create(98, 605);
    const float hours = float(elapsedSeconds) / 3600;
    for (LeagueContestant& bot : data.Bots)
        bot.AddScoreToBot(RoundToInt(hours * float(PointsInTwoHours.RollRandom()) * 0.5f * float(multiplier)));
}

}  // namespace

LeagueTable LeagueBotsHelper::AddBots(LeagueTable source, std::int32_t additionalScoreMultiplyer) {
    const LeagueData& league = LeagueData::Current();
    const std::int64_t total = LeagueData::TotalLeagueDuration();
    const std::int64_t left = league.EndDateRaw() - DateTime::UnixNow();
    const std::int64_t elapsed = total - left;
    if (elapsed <= LeagueData::CurrentLeagueStep()) return source;

    LeagueBotsData& bots = StoredLeagueBots();
    const bool areNew = !bots.IsValid(league.ID());
    // Of 90000 seconds, the last 11250 bring no more points. Bots first created in that stretch
    // keep their starting scores.
    const bool doAdvance = left > total / 8;
    if (areNew) CreateLeagueBots(bots, league.ID(), source.size());
    if (doAdvance) {
        AdvanceLeagueBots(bots, elapsed, additionalScoreMultiplyer);
        LeagueLog::Add(Format("updating bots score due to {0} seconds left; total duration {1} sec ({2} min)", left,
                              total, float(total) / 60));
    }
    if (areNew || doAdvance) SaveLoader::SaveJsonSimply(bots, kFileName);

    source.insert(source.end(), bots.Bots.begin(), bots.Bots.end());
    // The sort is stable, so on equal scores the server's rows stay ahead of the bots.
    std::ranges::stable_sort(source, std::greater(), &LeagueContestant::score);
    return source;
}

}  // namespace Vrumble
