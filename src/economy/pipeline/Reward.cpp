#include "economy/pipeline/Reward.h"

#include "core/localization/ILocalizable.h"
#include "core/logs/Log.h"

namespace Vrumble {

std::string Reward::GetInfoToEvent(const IShowableReward* reward) {
    if (!reward) return "(null)";
    const auto* localizable = dynamic_cast<const ILocalizable*>(reward);
    return localizable ? localizable->TextKey() : reward->Info();
}

void Reward::LogMessage(const std::string& message) {
    static auto& log = *new Log("rewards", Log::Options::Create_8KB());
    log.AddText(message);
}

}  // namespace Vrumble
