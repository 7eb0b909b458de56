/*
 * Tests rewards by working out their form with casts and then checking that a base reward is there
 * and has a type. The plain functions pass an asset or a list down to IsPureBaseRewardValid and
 * give only a yes or no. The `_Logable` ones take the same path but append texts to a queue, which
 * EditorRewardValidator empties first and prints afterwards. No state is kept between calls.
 */
#include "economy/pipeline/RewardValidator.h"

#include <algorithm>

#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IRewardPack.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"

namespace Vrumble {

// Null fails all three casts and ends as false, while a reward that is neither an asset, a base
// reward nor a complex one passes just by being there.
bool RewardValidator::IsValid(IReward* reward) const {
    if (auto* asset = dynamic_cast<BaseScriptableReward*>(reward)) return IsValid_ScriptableBase(asset);
    if (const auto* base = dynamic_cast<const IBaseReward*>(reward)) return IsPureBaseRewardValid(base);
    auto* complex = dynamic_cast<IComplexReward*>(reward);
    return complex ? IsValid_Complex(complex->Content()) : reward != nullptr;
}
const RewardValidator& RewardValidator::Default() {
    static FirstUse<const RewardValidator> validator;
    return validator;
}

bool RewardValidator::IsValid_ScriptableBase(BaseScriptableReward* asset) {
    if (auto* complex = dynamic_cast<BaseComplexScriptableReward*>(asset)) return IsValid_ScriptableComplex(complex);
    const auto* base = dynamic_cast<const IBaseReward*>(asset);
    return base ? IsPureBaseRewardValid(base) : asset != nullptr;
}

bool RewardValidator::IsValid_ScriptableComplex(BaseComplexScriptableReward* asset) {
    return asset && IsValid_Complex(asset->Content());
}

// One null or typeless reward fails the whole list; an empty list is valid.
bool RewardValidator::IsValid_Complex(const BaseRewardList& rewards) {
    return std::ranges::all_of(rewards, [](const auto& reward) { return IsPureBaseRewardValid(reward.get()); });
}

bool RewardValidator::IsPureBaseRewardValid_Logable(const IBaseReward* reward, std::string& message) {
    // The answer is read off `message`, so text left from an earlier call would make a valid
    // reward fail.
    message.clear();
    if (!reward) {
        message = "it is null";
    } else if (!reward->Type()) {
        const auto* serializable = dynamic_cast<const ISerializableReward*>(reward);
        message = "its type is null";
        if (serializable) message += " (serialized type name '" + serializable->TypeName() + "')";
    }
    return message.empty();
}

// Goes on after a fault so that one run reports them all. With a valid, a null and a typeless
// reward the queue gets "1: it is null" and "2: its type is null...", counted from 0. Adds to
// `logCache` without clearing it.
bool RewardValidator::IsValid_Complex_Logable(const BaseRewardList& rewards, Messages& logCache) {
    bool isValid = true;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        std::string message;
        if (IsPureBaseRewardValid_Logable(rewards[i].get(), message)) continue;
        logCache.push(std::to_string(i) + ": " + message);
        isValid = false;
    }
    return isValid;
}

bool RewardValidator::IsValid_ScriptableComplex_Logable(BaseComplexScriptableReward* asset, Messages& logCache) {
    if (!asset) logCache.push("null reference");
    return asset && IsValid_Complex_Logable(asset->Content(), logCache);
}

bool RewardValidator::IsValid_ScriptableBase_Logable(BaseScriptableReward& asset, Messages& logCache) {
    if (auto* complex = dynamic_cast<BaseComplexScriptableReward*>(&asset))
        return IsValid_ScriptableComplex_Logable(complex, logCache);
    if (const auto* base = dynamic_cast<const IBaseReward*>(&asset)) {
        std::string message;
        const bool isValid = IsPureBaseRewardValid_Logable(base, message);
        if (!isValid) logCache.push(message);
        return isValid;
    }
    logCache.push("ошибка: тип " + std::string(asset.GetType().name) + " не поддерживается!");
    return true;
}

bool RewardValidator::EditorRewardValidator::IsValid(IReward* reward) const {
    Messages messages;
    const bool isValid = IsValid(reward, messages);
    // Printed from the front, so the console shows the messages in the order in which they were
    // found.
    for (; !messages.empty(); messages.pop()) Console::Error(messages.front());
    return isValid;
}

bool RewardValidator::EditorRewardValidator::IsValid(IReward* reward, Messages& cache) const {
    // Drops what the caller's queue held, because the helpers only append.
    cache = {};
    if (auto* asset = dynamic_cast<BaseScriptableReward*>(reward)) return IsValid_ScriptableBase_Logable(*asset, cache);
    const auto* base = dynamic_cast<const IBaseReward*>(reward);
    std::string message;
    const bool isValid = !base || IsPureBaseRewardValid_Logable(base, message);
    if (!isValid) cache.push(message);
    return isValid;
}

}  // namespace Vrumble
