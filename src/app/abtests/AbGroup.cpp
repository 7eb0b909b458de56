/*
 * Packs the server's record into a byte; only the number's lowest two bits survive, so 5 becomes
 * 1.
 */
#include "app/abtests/AbGroup.h"

#include "app/abtests/AbGroup_NetworkProxy.h"

namespace Vrumble {

AbGroup AbGroup::FromProxy(const AbGroup_NetworkProxy& proxy) {
    return {proxy.AbNum(), proxy.IsActive()};
}

}  // namespace Vrumble
