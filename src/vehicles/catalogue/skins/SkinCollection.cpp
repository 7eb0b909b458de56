/*
 * Treats the default skin and the ones with a provider as one list, with the default at index 0
 * and the others shifted by one. Searches by name go through a walker, so they follow that order
 * and the first match wins.
 */
#include "vehicles/catalogue/skins/SkinCollection.h"

#include "core/values/Transaction.h"
#include "engine/base/Text.h"

namespace Vrumble {

DEFINE_TYPE(SkinCollection, FIELDS(defaultSkin, provideables))

DEFINE_TYPE(ProvideableSkinData, FIELDS(skinData, provider))

std::vector<SkinData> SkinCollection::All() const {
    std::vector<SkinData> all{defaultSkin};
    for (const ProvideableSkinData& skin : provideables) all.push_back(skin.skinData);
    return all;
}

SkinData SkinCollection::FindSkinData(std::string_view skinName) const {
    Walker walker = GetWalker();
    return walker.WalkTo(skinName) ? walker.Current() : SkinData();
}

const SkinData& SkinCollection::Walker::MoveNext(bool toUp) {
    // Going down adds Count() - 1 instead of taking 1 away, so the sum never turns negative: of 4
    // skins, index 0 goes to 3 % 4 = 3.
    currentIndex = (currentIndex + (toUp ? 1 : Count() - 1)) % Count();
    return Current();
}

bool SkinCollection::Walker::IsCurrentProvideable(ITransaction*& provider) const {
    provider = currentIndex == 0 ? nullptr : source->provideables[currentIndex - 1].provider.Get();
    return provider;
}

bool SkinCollection::Walker::WalkTo(const std::function<bool(const SkinData&)>& predicate) {
    // The search begins at the first skin, wherever the walker stands.
    for (int i = 0; i < Count(); ++i) {
        if (!predicate((*source)[i])) continue;
        currentIndex = i;
        return true;
    }
    return false;
}

bool SkinCollection::Walker::WalkTo(std::string_view skinName) {
    return WalkTo([&](const SkinData& skin) { return skin.view && EqualsIgnoringCase(skin.Name(), skinName); });
}

}  // namespace Vrumble
