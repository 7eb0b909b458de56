/*
 * Joins cars and skins with amounts into one list, whether they are written in the asset or are
 * assets of their own. The subclasses build both parts afresh on each call of `Uniques` and
 * `Countables`; `Content` keeps the joined list and hands it out by reference, so a caller can
 * exchange an entry in place.
 */
#include "economy/assets/ComplexScriptableReward.h"

#include "economy/assets/UniqueScriptableReward.h"
#include "economy/assets/WealthScriptableReward.h"
#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(ComplexScriptableReward, BASES(BaseComplexScriptableReward) FIELDS(viewInfo))
DEFINE_TYPE(SimpleComplexScriptableReward, BASES(ComplexScriptableReward) FIELDS(uniques, wealths))
DEFINE_TYPE(ReferencedComplexScriptableReward, BASES(ComplexScriptableReward) FIELDS(uniques, wealths))

namespace {

template <class Reward, class Part>
std::vector<std::shared_ptr<Reward>> LendAll(std::vector<Part>& parts) {
    std::vector<std::shared_ptr<Reward>> rewards;
    // The reference matters: with a copy, the loop's own variable would be lent.
    for (Part& part : parts) rewards.push_back(Lend<Reward>(part));
    return rewards;
}
// Overload resolution prefers this one for handles, as the more specialized. Slots without an
// asset are left out, so the result can be shorter than the field.
template <class Reward, class Asset>
std::vector<std::shared_ptr<Reward>> LendAll(std::vector<Handle<Asset>>& assets) {
    std::vector<std::shared_ptr<Reward>> rewards;
    for (Asset* asset : assets)
        if (asset) rewards.push_back(Lend<Reward>(*asset));
    return rewards;
}

}  // namespace

BaseRewardList& ComplexScriptableReward::Content() {
    const auto uniques = Uniques();
    const CountableRewardList countables = Countables();
    // Compares only the number, so that an exchanged entry survives. With one car and two amounts,
    // the first call fills the empty list with three; later calls find 3 == 3 and leave it alone.
    if (allRewards.size() != uniques.size() + countables.size()) {
        allRewards.assign(uniques.begin(), uniques.end());
        allRewards.insert(allRewards.end(), countables.begin(), countables.end());
    }
    return allRewards;
}

Sprite* ComplexScriptableReward::GetMiniature() {
    if (Content().empty()) throw InvalidOperationError("ATTEMPT TO ACCESS MINIATURE OF EMPTY REWARD");
    // Uniques come first in the list, so an amount's icon is used only when there is no car or
    // skin.
    return Content().front()->GetIcon();
}

std::shared_ptr<SimpleComplexScriptableReward> SimpleComplexScriptableReward::Create(
    std::vector<UniqueReward> uniqueRewards, std::vector<SerializableWealthReward> wealthRewards) {
    auto asset = Make<SimpleComplexScriptableReward>();
    asset->uniques = std::move(uniqueRewards);
    asset->wealths = std::move(wealthRewards);
    return asset;
}

std::vector<std::shared_ptr<IUniqueReward>> SimpleComplexScriptableReward::Uniques() {
    return LendAll<IUniqueReward>(uniques);
}
CountableRewardList SimpleComplexScriptableReward::Countables() {
    return LendAll<ICountableReward>(wealths);
}

std::vector<std::shared_ptr<IUniqueReward>> ReferencedComplexScriptableReward::Uniques() {
    return LendAll<IUniqueReward>(uniques);
}
CountableRewardList ReferencedComplexScriptableReward::Countables() {
    return LendAll<ICountableReward>(wealths);
}

bool ReferencedComplexScriptableReward::IsSupplyBag(ReferencedComplexScriptableReward& reward) {
    // Compares types by address, so the reward has to refer to the very same type object.
    const auto has = [&](const WealthType& type) {
        for (const auto& countable : reward.Countables())
            if (countable->Type() == &type) return true;
        return false;
    };
    return has(WealthType::Money::Bucks) && has(WealthType::Stuff::Blueprints);
}

}  // namespace Vrumble
