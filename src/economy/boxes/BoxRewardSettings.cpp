/*
 * Draws the contents of a reward box. Advert boxes hand out fixed content; the others turn a
 * weight budget into random amounts of goods, with a possible car on top that costs none of the
 * budget. The goods are drawn first as plain amounts per entry and become rewards only at the end,
 * where blueprints are split among cars.
 */
#include "economy/boxes/BoxRewardSettings.h"

#include <algorithm>

#include "core/collections/CollectionsExtensions.h"
#include "core/collections/RandomItem.h"
#include "core/logs/Log.h"
#include "economy/assets/ComplexScriptableReward.h"
#include "economy/garage/CarDistributor.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/pipeline/Reward.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"

namespace Vrumble {

DEFINE_TYPE(BoxRewardSettings, BASES(ScriptableSettings<BoxRewardSettings>)
                                   FIELDS(baseBoxContent, smallBoxOptions, mediumBoxOptions, greatBoxOptions,
                                          smallAdsBox, bigAdsBox, dropAllChance, weighted))

std::shared_ptr<ICountableReward> BoxRewardSettings::WeightedRewardType::Create(std::int64_t value) const {
    // Works on a clone, because the configured reward's amount is also the maximum that MaxAmount
    // reads.
    auto created = reward.Clone();
    created->SetAmount(value);
    return created;
}

std::int64_t BoxRewardSettings::WeightedRewardType::Roll(std::int32_t budget, std::int64_t current,
                                                         std::int32_t multiplier) const {
    // The smaller of the room left and what the budget pays for. With multiplier 2, a maximum of
    // 8, 5 drawn so far, budget 150 and weight 10 that is min(11, 15) = 11, and the + 1 lets the
    // full 11 come up.
    const std::int64_t most = std::min(multiplier * MaxAmount() - current, std::int64_t(budget / weight));
    return most > 0 ? Random::Shared().Below(int(most) + 1) : 0;
}

BaseRewardList BoxRewardSettings::CalculateBoxReward(const WealthType::Box& boxType) const {
    // Box kinds are told apart by address, so the argument has to be the shared instance and not a
    // copy.
    if (&boxType == &WealthType::Box::SmallAds || &boxType == &WealthType::Box::BigAds) {
        ComplexScriptableReward* fixed = &boxType == &WealthType::Box::SmallAds ? smallAdsBox : bigAdsBox;
        BaseRewardList rewards;
        if (!fixed) return rewards;
        const BaseRewardList& content = fixed->Content();
        // Replacement may yield rewards that aren't IBaseReward; the cast leaves those out.
        for (const auto& reward : Reward::ReplaceUnavailables({content.begin(), content.end()}))
            if (auto base = std::dynamic_pointer_cast<IBaseReward>(reward)) rewards.push_back(std::move(base));
        return rewards;
    }

    const RewardOptions& options = GetRewardOptions(boxType);
    const auto unique = RollUniqueReward(options.uniqueDropChance);
    // The multiplier goes in twice: it scales the budget here and the maximum of each kind inside.
    // With the defaults a medium box has 75 * 2 = 150 to spend.
    BaseRewardList rewards =
        CalculateBoxReward(baseBoxContent * options.multiplier, options.multiplier, boxType.RollCarsCount());
    if (unique) rewards.insert(rewards.begin(), unique);
    return rewards;
}

BaseRewardList BoxRewardSettings::CalculateBoxReward(std::int32_t targetWeight, std::int32_t multiplier,
                                                     int carCount) const {
    // Comes first because it throws on an empty list, and the draw and the modulo below need at
    // least one kind.
    const std::int32_t cheapest = MinWeightUnit();
    const int kinds = int(weighted.size());
    // The value -1 matches no index, so nothing is skipped. With dropAllChance 0.5 and four kinds,
    // each kind is missing from about one box in eight.
    const int skipped = Random::Shared().Real(0, 1) > dropAllChance ? Random::Shared().Below(kinds) : -1;

    std::vector<std::int64_t> amounts(weighted.size());
    std::int32_t budget = targetWeight;
    // Round and round, until nothing more fits into the box.
    for (int index = 0, failures = 0; budget >= cheapest && failures <= kinds; index = (index + 1) % kinds) {
        const WeightedRewardType& goods = weighted[index];
        // Past this check at least one piece fits both the budget and the maximum, so Roll has
        // something to draw from.
        if (index == skipped || goods.weight > budget || amounts[index] >= multiplier * goods.MaxAmount()) {
            // Counts misses in a row. Once a full round has found nothing to add, the loop ends
            // even with budget left over.
            ++failures;
            continue;
        }
        const std::int64_t rolled = goods.Roll(budget, amounts[index], multiplier);
        amounts[index] += rolled;
        // Can't go below zero, since Roll draws at most budget / weight pieces: from 75 at weight
        // 10 at most 7 are taken, which leaves 5.
        budget -= std::int32_t(rolled * goods.weight);
        // A roll of 0 resets the count too, because that kind still has room and may be drawn in
        // the next round.
        failures = 0;
    }

    const int blueprints = IndexOfBlueprints();
    BaseRewardList rewards;
    for (int i = 0; i < kinds; ++i)
        if (i != blueprints && amounts[i] > 0) rewards.push_back(weighted[i].Create(amounts[i]));
    // The test for a negative index has to stand first, as it guards the access to amounts.
    if (blueprints < 0 || amounts[blueprints] == 0) return rewards;
    auto shares = Garage::GetDefaultCarDistributor().DistributeBlueprints(amounts[blueprints], carCount);
    if (shares.empty()) rewards.push_back(weighted[blueprints].Create(amounts[blueprints]));  // paid in money
    for (auto& share : shares) rewards.push_back(std::make_shared<CarBindedBlueprints>(std::move(share)));
    return rewards;
}

const BoxRewardSettings::RewardOptions& BoxRewardSettings::GetRewardOptions(const WealthType::Box& boxType) const {
    if (&boxType == &WealthType::Box::Medium) return mediumBoxOptions;
    // Any kind that is neither medium nor great gets the small box's options.
    return &boxType == &WealthType::Box::Great ? greatBoxOptions : smallBoxOptions;
}

std::shared_ptr<IUniqueReward> BoxRewardSettings::RollUniqueReward(float chance) {
    const float drawn = Random::Shared().Real(0, 1);
    Log::Console(Format("rolled random value: {0}", drawn));
    // The test for 0 is needed because a drawn 0 would pass the comparison alone. A chance of 0.05
    // succeeds with 0.03 and fails with 0.2.
    if (chance == 0 || chance < drawn) return nullptr;
    const auto cars = CarSourceSettings::Current().BoxCars_Unclaimed();
    return cars.empty() ? nullptr : GetRandomItem(cars);
}

std::int32_t BoxRewardSettings::MinWeightUnit() const {
    const auto cheapest = std::ranges::min_element(weighted, {}, &WeightedRewardType::weight);
    if (cheapest == weighted.end()) throw InvalidOperationError("there is nothing that could be in a box");
    // Checking the cheapest covers all entries. A weight of 0 would make Roll divide by zero.
    if (cheapest->weight <= 0) throw InvalidOperationError("what is in a box has to cost something");
    return cheapest->weight;
}

int BoxRewardSettings::IndexOfBlueprints() const {
    return IndexOf(weighted,
                   [](const WeightedRewardType& goods) { return goods.Type() == &WealthType::Stuff::Blueprints; });
}

}  // namespace Vrumble
