/*
 * Registers the fields of the session record and of the bonus and advert records nested in it.
 */
#include "app/profile/SessionInfo.h"

namespace Vrumble {

DEFINE_TYPE(DailyBonusInfo, FIELDS(day, lastClaim))
DEFINE_TYPE(AdsInfo, FIELDS(watchedToday, watchedTotal))
DEFINE_TYPE(SessionInfo, FIELDS(lastSession, dailyBonus, sessionsCount, reviveAppliedForHard, refuelWindowShowed, ads,
                                actualOffer, freeWheelSpins))

}  // namespace Vrumble
