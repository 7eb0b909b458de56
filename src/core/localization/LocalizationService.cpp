/*
 * Compares the device's language with Russian anew at each call.
 */
#include "core/localization/LocalizationService.h"

#include "engine/platform/Device.h"

namespace Vrumble {

bool LocalizationService::IsRussian() {
    return Device::Current().language == SystemLanguage::Russian;
}

}  // namespace Vrumble
