/*
 * Logs the press on the invitation, then leaves the opening to Networker.
 */
#include "ui/menu/settings/VkBanner.h"

#include "app/online/Networker.h"

namespace Vrumble {

DEFINE_TYPE(VkBanner, BASES(NavigableWindow) CALLS(OpenVk))

void VkBanner::OpenVk() {
    Log_EventClick("OpenVk");
    Networker::OpenVk();
}

}  // namespace Vrumble
