/*
 * Simulates the rivals of one rating period and ranks the player among them. Create draws bots
 * without points, Update lets their scores grow in timed steps, and GetStandings builds a fresh
 * table without changing the bots. The player's score is passed in, not stored.
 */
#include "scoring/rating/LocalLeaderBoard.h"

#include <algorithm>
#include <functional>

#include "core/collections/RandomItem.h"
#include "core/values/IntSpan.h"
#include "scoring/bots/FakePlayersService.h"
#include "scoring/race/VrumbleRankInfo.h"
#include "scoring/rating/SaveSchema.h"

namespace Vrumble {

const std::vector<std::string>& LocalLeaderBoard::GetBotsNames() {
    return FakePlayersService::Instance().Names();
}

LocalLeaderBoard LocalLeaderBoard::Create(std::int64_t now) {
    constexpr IntSpan BotCount = IntSpan::Create(11, 17);
    LocalLeaderBoard table;
    table._lastUpdate = now;
    table._bots.resize(std::size_t(BotCount.RollRandom()));
    // Each name is drawn on its own, so two bots can share one.
    for (RatingContestantInfo& bot : table._bots) bot.Name = GetRandomItem(GetBotsNames());
    return table;
}

void LocalLeaderBoard::Update(std::int64_t now, const SaveSchema& schema) {
    constexpr std::int64_t SecondsBetweenSteps = 55;
    // With the last step at 100, a call at 155 does nothing and one at 156 moves the bots.
    if (now - SecondsBetweenSteps <= _lastUpdate) return;
    _lastUpdate = now;
    for (std::size_t i = 0; i < _bots.size(); ++i) _bots[i].Score += schema.GetRandomScore(int(i));
}

LeaderBoard LocalLeaderBoard::GetStandings(const std::string& playerName, std::int64_t playerScore,
                                           std::int32_t previousPlace) const {
    LeaderBoard standings;
    standings.previousPlace = previousPlace;
    const auto add = [&](const std::string& name, std::int64_t score, bool isPlayer) {
        // The score becomes unsigned here, so a negative one has to be raised to 0 first or it
        // would top the table.
        standings.users.push_back({0, name, std::uint64_t(std::max<std::int64_t>(score, 0)), isPlayer});
    };
    // Entries are added in the order that decides ties.
    add(playerName, playerScore, true);
    for (auto bot = _bots.rbegin(); bot != _bots.rend(); ++bot) add(bot->Name, bot->Score, false);

    // The sort must be stable to keep the order of entry among equal scores: the player, then the
    // bots from last to first.
    std::ranges::stable_sort(standings.users, std::greater(), &VrumbleRankInfo::score);
    for (std::size_t i = 0; i < standings.users.size(); ++i) standings.users[i].place = std::int32_t(i + 1);
    return standings;
}

}  // namespace Vrumble
