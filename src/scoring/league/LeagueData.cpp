/*
 * Keeps the state of the player's league and does its time arithmetic. One shared object is loaded
 * and corrected on first use, and the setters write to the file straight after each change.
 * Joining a league stores the end first and then raises the event, so listeners already read the
 * new end.
 */
#include "scoring/league/LeagueData.h"

#include <algorithm>

#include "core/app/PlatformConditioned.h"
#include "core/formats/FormatHelper.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

LeagueData& LeagueData::Current() {
    static FirstUse<LeagueData> current;
    return current.Get([](LeagueData& data) {
        SaveLoader::TryLoad(data);
        // Bounds the loaded numbers before EndDate turns the end into a date.
        data.level = std::max(data.level, 0);
        data.endtime = std::clamp<std::int64_t>(data.endtime, 0, FormatHelper::DateTimeToUnix(DateTime(9999, 12, 31)));
        // Or the league would last until that date comes. The file keeps it: the clock may be wrong only today.
        if (data.EndDate().IsFromWrongClock()) data.endtime = DateTime::UnixNow();
    });
}

// Writes the object from Current, whichever object a setter was called on, so only changes made to
// that one are kept.
void LeagueData::Save() {
    SaveLoader::Save(Current());
}

Event<DateTime>& LeagueData::Initialized() {
    static FirstUse<Event<DateTime>> initialized;
    return initialized;
}

std::int64_t LeagueData::CurrentLeagueStep() {
    return PlatformConditioned::IsDevBuild() ? 300 : 3600;
}

std::int64_t LeagueData::CurrentLeagueDuration() {
    return PlatformConditioned::IsDevBuild() ? 3 : 25;
}

// Rounds down to a whole step, then adds the full duration: with hourly steps, 7300 becomes 7200 +
// 90000 = 97200.
std::int64_t LeagueData::CreateEndTime(DateTime utc) {
    const std::int64_t step = CurrentLeagueStep();
    return FormatHelper::DateTimeToUnix(utc) / step * step + TotalLeagueDuration();
}

void LeagueData::SetID(std::int32_t value) {
    league_id = value;
    Save();
}

DateTime LeagueData::EndDate() const {
    return FormatHelper::CreateDateFromUnix(endtime);
}

// With 22500 of 90000 seconds left this is 0.75; it exceeds 1 once the end has passed.
double LeagueData::CurrentTimePoint() const {
    return 1 - double(endtime - DateTime::UnixNow()) / double(TotalLeagueDuration());
}

void LeagueData::IncreaseLevel() {
    ++level;
    Save();
}

void LeagueData::SetEndtime(std::int64_t value) {
    endtime = value;
    Save();
}

void LeagueData::SetRelativeTime(double point) {
    SetEndtime(DateTime::UnixNow() + std::int64_t(std::clamp(point, 0.0, 1.0) * double(TotalLeagueDuration())));
}

void LeagueData::OnNewLeagueInitialized(std::int64_t end) {
    SetEndtime(end);
    Initialized().Raise(EndDate());
}

}  // namespace Vrumble
