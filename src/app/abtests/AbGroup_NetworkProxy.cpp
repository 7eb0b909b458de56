/*
 * Lists the fields of the server's group record for reflection.
 */
#include "app/abtests/AbGroup_NetworkProxy.h"

namespace Vrumble {

DEFINE_TYPE(AbGroup_NetworkProxy, FIELDS(abname, group, status))

}  // namespace Vrumble
