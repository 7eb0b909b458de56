#include "economy/kinds/RewardType.h"

#include "core/collections/CollectionsExtensions.h"
#include "economy/kinds/WealthType.h"
#include "economy/pipeline/Reward.h"
#include "economy/wallet/Fuel.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"

namespace Vrumble {

namespace {

/// Two kinds of one name would be a fault in the data.
template <class Type, class List>
OrderedMap<std::string, Type*> ByFullName(const List& types) {
    OrderedMap<std::string, Type*> map;
    for (Type* type : types)
        if (!map.try_emplace(type->FullName(), type).second)
            throw ArgumentError("two kinds of reward are called " + type->FullName());
    return map;
}

}  // namespace

void CountableRewardType::Gain(std::int64_t amount) {
    Reward::LogMessage(Format("Gained reward {0} with amount = {1}", FullName(), amount));
    if (onGain) onGain(amount);
}

void UniqueRewardType::Gain() {
    Reward::LogMessage("Gained reward " + FullName());
    if (onGain) onGain(Name());
}

const std::vector<UniqueRewardType*>& RewardType::AllUniques() {
    static const auto& all = *new std::vector<UniqueRewardType*>{&Empty::Instance()};
    return all;
}

const OrderedMap<std::string, UniqueRewardType*>& RewardType::AllUniquesMap() {
    static const auto& map =
        *new OrderedMap<std::string, UniqueRewardType*>(ByFullName<UniqueRewardType>(AllUniques()));
    return map;
}

UniqueRewardType* RewardType::FromName_Unique(std::string_view name) {
    return GetValueOrDefault(AllUniquesMap(), std::string(name));
}

bool RewardType::IsAvailable(const RewardType* type) {
    return type && (type != &WealthType::Stuff::Fuel || !Fuel::IsEndlessMode());
}

RewardType::Empty& RewardType::Empty::Instance() {
    static auto& instance = *new Empty();
    return instance;
}

RewardType::Wealth::Wealth(const HierarchedEnumeration& countable, std::int64_t prizeAmount)
    : UniqueRewardType(0, CombineFullName(countable.Name(), std::to_string(prizeAmount)), "Wealth"),
      prizeAmount(prizeAmount) {}

RewardType::Wealth& RewardType::Wealth::VrumbleBooster_x2_5000() {
    static auto& instance = *new Wealth(WealthType::Bonus::VrumbleBooster_x2, 5000);
    return instance;
}

}  // namespace Vrumble
