/*
 * Shows a bundle by its main part: a unique reward in one class, the first amount in the other.
 * Both build the list of `Content` on demand and keep it while its length fits. Text and icons
 * come from the main reward instead, so exchanging an entry in the list doesn't alter the look.
 */
#include "economy/assets/PresentableComplexReward.h"

namespace Vrumble {

DEFINE_TYPE(PresentableComplexReward, BASES(BaseComplexScriptableReward) FIELDS(mainReward, wealths))
DEFINE_TYPE(PresentableComplexWealthReward, BASES(BaseComplexScriptableReward) FIELDS(bigIcon, wealths))

std::shared_ptr<IUniqueReward> PresentableComplexReward::MainReward() const {
    if (!mainReward.Type()) return nullptr;
    return Lend<IUniqueReward>(const_cast<UniqueReward&>(mainReward));
}

void PresentableComplexReward::SetMainReward(std::shared_ptr<IUniqueReward> value) {
    // The cast of a null pointer is null as well, so passing null clears the stored reward.
    const auto* unique = dynamic_cast<const UniqueReward*>(value.get());
    mainReward = unique ? *unique : UniqueReward();
}

BaseRewardList& PresentableComplexReward::Content() {
    // Counts the main reward that is in the list now, which may differ from what `MainReward`
    // gives.
    const std::size_t mains = mainOfContent ? 1 : 0;
    if (content.size() != wealths.size() + mains) {
        // Has to be forgotten along with the list; otherwise the erase below would drop the first
        // amount in place of the old main reward.
        mainOfContent = nullptr;
        content.clear();
        for (auto& wealth : wealths) content.push_back(Lend<IBaseReward>(wealth));
    }
    // Exchanges the front entry alone, so that the amounts behind it keep their replacements. With
    // two amounts and a car, the first call fills in 2 entries and puts the car before them; the
    // next finds 3 == 2 + 1 and the same pointer.
    if (const auto main = MainReward(); main != mainOfContent) {
        if (mainOfContent) content.erase(content.begin());
        if (main) content.insert(content.begin(), main);
        mainOfContent = main;
    }
    return content;
}

std::string PresentableComplexReward::Info() const {
    const auto main = MainReward();
    return main ? main->Info() : "";
}

Sprite* PresentableComplexReward::GetIcon() const {
    const auto main = MainReward();
    return main ? main->GetIcon() : nullptr;
}

Sprite* PresentableComplexReward::GetMiniature() {
    const auto main = MainReward();
    const UniqueRewardType* type = main ? main->Type() : nullptr;
    return type ? type->GetMiniature() : nullptr;
}

std::shared_ptr<PresentableComplexWealthReward> PresentableComplexWealthReward::Create(
    std::vector<SerializableWealthReward_CustomIcon> wealths) {
    auto asset = Make<PresentableComplexWealthReward>();
    asset->wealths = std::move(wealths);
    return asset;
}

CountableRewardList PresentableComplexWealthReward::OtherRewards() {
    CountableRewardList others;
    // Starts behind the main reward; with no amounts the loop doesn't run.
    for (std::size_t i = 1; i < wealths.size(); ++i) others.push_back(Lend<ICountableReward>(wealths[i]));
    return others;
}

BaseRewardList& PresentableComplexWealthReward::Content() {
    if (content.size() != wealths.size()) {
        content.clear();
        for (auto& wealth : wealths) content.push_back(Lend<IBaseReward>(wealth));
    }
    return content;
}

std::string PresentableComplexWealthReward::PresentableInfo() const {
    const auto* main = MainReward();
    return main && main->Amount() > 1 ? "x" + std::to_string(main->Amount()) : "";
}

Sprite* PresentableComplexWealthReward::GetIcon() const {
    if (bigIcon) return bigIcon;
    const auto* main = MainReward();
    return main ? main->GetIcon() : nullptr;
}

// Passes over `bigIcon`, which only `GetIcon` uses.
Sprite* PresentableComplexWealthReward::GetMiniature() {
    const auto* main = MainReward();
    return main ? main->GetIcon() : nullptr;
}

}  // namespace Vrumble
