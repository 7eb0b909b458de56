#pragma once

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

#include "vehicles/catalogue/skins/SkinData.h"

namespace Vrumble {

/// All skins of a car. The first one is everybody's.
class SkinCollection {
    DECLARE_RECORD(SkinCollection)

public:
    class Walker;

    SkinCollection() = default;
    SkinCollection(SkinData defaultSkin, std::vector<ProvideableSkinData> provideables)
        : defaultSkin(std::move(defaultSkin)), provideables(std::move(provideables)) {}

    int Count() const { return int(provideables.size()) + 1; }
    const SkinData& operator[](int index) const {
        return index == 0 ? defaultSkin : provideables.at(index - 1).skinData;
    }
    SceneObject* DefaultSkin() const { return defaultSkin.view; }
    /// The skins in their order.
    std::vector<SkinData> All() const;

    /// Empty when no skin has that name; letters count the same in both cases.
    SkinData FindSkinData(std::string_view skinName) const;
    SceneObject* FindSkin(std::string_view skinName) const { return FindSkinData(skinName).view; }

    /// A walker that stands at the first skin.
    Walker GetWalker() const;

private:
    SkinData defaultSkin;
    std::vector<ProvideableSkinData> provideables;
};

/// Goes from skin to skin, round and round. The collection has to outlive it.
class SkinCollection::Walker {
public:
    explicit Walker(const SkinCollection& source) : source(&source) {}

    int Count() const { return source->Count(); }
    int CurrentIndex() const { return currentIndex; }
    const SkinData& Current() const { return (*source)[currentIndex]; }
    SceneObject* GetCurrentViewTemplate() const { return Current().view; }
    std::string GetCurrentSkinName() const { return Current().Name(); }
    const SkinData& MoveNext(bool toUp);
    void Reset() { currentIndex = 0; }

    /// Whether it is sold. `provider` becomes the way to buy it, or null.
    bool IsCurrentProvideable(ITransaction*& provider) const;

    /// Walks to the first skin that fits. False, and no step, when none does.
    bool WalkTo(const std::function<bool(const SkinData&)>& predicate);
    /// Letters count the same in both cases.
    bool WalkTo(std::string_view skinName);

private:
    const SkinCollection* source;
    int currentIndex = 0;
};

inline SkinCollection::Walker SkinCollection::GetWalker() const {
    return Walker(*this);
}

}  // namespace Vrumble
