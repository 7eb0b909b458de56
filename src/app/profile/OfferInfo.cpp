/*
 * Lists the fields of both offer records for the reflection.
 */
#include "app/profile/OfferInfo.h"

namespace Vrumble {

DEFINE_TYPE(OfferData, FIELDS(storeId, dueTime, nextShowTime))
DEFINE_TYPE(OfferInfo, FIELDS(firstOfferData, secondOfferData, totalShows))

}  // namespace Vrumble
