#pragma once

#include <cstdint>

#include "core/storage/JsonSaveLoadable.h"
#include "core/storage/Zip.h"
#include "engine/events/Event.h"
#include "engine/time/DateTime.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The league that the player is in, kept in "LeagueData.json". Every change is saved at once. Plain numbers for times
/// are seconds, and moments are counted from 1970, UTC.
class LeagueData : public JsonSaveLoadable<LeagueData> {
    REFLECT_RECORD(LeagueData, FIELDS(league_id, level, endtime))
public:
    /// Loaded on first use.
    static LeagueData& Current();
    static void Save();
    /// Raised with the end of a league that the player has just joined, in UTC.
    static Event<DateTime>& Initialized();

    /// Leagues end on whole steps: hours, or five minutes for developers.
    static std::int64_t CurrentLeagueStep();
    /// Durations are counted in steps.
    static std::int64_t CurrentLeagueDuration();
    static std::int64_t TotalLeagueDuration() { return CurrentLeagueStep() * CurrentLeagueDuration(); }
    /// The end of a league that is joined at that moment.
    static std::int64_t CreateEndTime(DateTime utc = DateTime::UtcNow());

    /// Counted from 0; three levels make a group.
    std::int32_t Level() const { return level; }
    /// The server's; -1 for none.
    std::int32_t ID() const { return league_id; }
    void SetID(std::int32_t value);
    std::int64_t EndDateRaw() const { return endtime; }
    /// UTC.
    DateTime EndDate() const;
    /// The part of the league's time that is over.
    double CurrentTimePoint() const;

    /// The player is in a league that isn't settled yet.
    bool IsValidLeagueId() const { return league_id >= 0 && endtime > 0; }
    bool IsLeagueActual() const { return endtime > DateTime::UnixNow(); }
    bool HasActiveLeague() const { return IsValidLeagueId() && IsLeagueActual(); }

    void IncreaseLevel();
    void SetEndtime(std::int64_t value);
    /// Leaves that part of a whole league's time to go.
    void SetRelativeTime(double point);
    void OnNewLeagueInitialized(std::int64_t end);

private:
    std::int32_t league_id = -1;
    std::int32_t level = 0;
    std::int64_t endtime = 0;  ///< 0 once the league is settled
};

}  // namespace Vrumble
