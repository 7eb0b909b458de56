/*
 * Hands an old property name to the analytics service to be unset.
 */
#include "core/storage/LegacySupport.h"

#include "engine/platform/services/Analytics.h"

namespace Vrumble {

void LegacySupport::UnsetAmplitudeProperty(const std::string& oldName) {
    Services::Analytics::Current().UnsetUserProperty(oldName);
}

}  // namespace Vrumble
