/*
 * Stores a rating's claim flag and last seen period under two preference keys fixed at
 * construction. The two factories use different prefixes, so the ratings don't overwrite each
 * other's state.
 */
#include "scoring/rating/PrefsRatingSavedDataService.h"

#include <utility>

#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveBatch.h"
#include "engine/base/Error.h"

namespace Vrumble {

std::unique_ptr<IRatingSavedDataService> PrefsRatingSavedDataService::CreateForVrumblePoints() {
    return std::make_unique<PrefsRatingSavedDataService>("Rating.lastRatingId", "Rating.isRewardClaimed");
}

std::unique_ptr<IRatingSavedDataService> PrefsRatingSavedDataService::CreateForZombieMode() {
    return std::make_unique<PrefsRatingSavedDataService>("ZombieRating.lastRatingId", "ZombieRating.isRewardClaimed");
}

PrefsRatingSavedDataService::PrefsRatingSavedDataService(std::string idKey, std::string claimedKey)
    : lastIdKey(std::move(idKey)), isClaimedKey(std::move(claimedKey)) {
    // The members are checked, as the arguments have been moved from by now.
    if (lastIdKey.empty()) throw MissingArgumentError("lastIdKey");
    if (isClaimedKey.empty()) throw MissingArgumentError("isClaimedKey");
}

bool PrefsRatingSavedDataService::IsRewardClaimed() const {
    return CustomPrefs::GetBool(isClaimedKey);
}

std::string PrefsRatingSavedDataService::GetLastId() const {
    return CustomPrefs::GetString(lastIdKey);
}

// Both values go out in one batch, because the flag has a meaning only for the period stored
// beside it.
void PrefsRatingSavedDataService::SaveData(bool isClaimed, const std::string& lastId) {
    const SaveBatch batch;
    CustomPrefs::SetBool(isClaimedKey, isClaimed);
    CustomPrefs::SetString(lastIdKey, lastId);
}

}  // namespace Vrumble
