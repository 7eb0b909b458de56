/*
 * Answers the profile's questions from the stored profile, preferences and scores, keeping no
 * figures of its own.
 */
#include "scoring/ProfileInfo.h"

#include "app/profile/Profile.h"
#include "core/storage/CustomPrefs.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

const std::string& ProfileInfo::Name() {
    return Profile::Name();
}

int ProfileInfo::ScoreWorldRank() {
    // Only reads the stored value; nothing is fetched here.
    return CustomPrefs::GetInt("cached_world_rank");
}

std::int64_t ProfileInfo::PlayedTime() {
    return Score::GetTotal(ScoreType::Survive);
}

std::int64_t ProfileInfo::MaxSPInRide() {
    // Taken from the records, whereas the other score figures here come from the totals.
    return Score::Records().GetStats(ScoreType::VrumblePoints);
}

std::int64_t ProfileInfo::Crashes() {
    return Score::GetTotal(ScoreType::Die);
}

std::int64_t ProfileInfo::VrumbleCount() {
    return Score::Total().GetCategoryScore("vrumble");
}

}  // namespace Vrumble
