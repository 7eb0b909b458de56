#pragma once

#include <array>
#include <string>

#include "economy/kinds/WealthType.h"
#include "economy/prices/MoneyPrice.h"

namespace Vrumble {

/// Five skins that no car has, the first three with a price: to try a screen with.
class DummySkinCollection {
public:
    int Count() const { return 5; }
    int GetCurrent() const { return index; }
    void SetActiveSkinAt(int value) { index = value; }
    std::string GetSkinName(int) const { return "Skin"; }

    /// `price` becomes the skin's, or null for a free one.
    bool IsFreeSkin(int skin, const MoneyPrice*& price) const {
        price = skin < int(prices.size()) ? &prices.at(skin) : nullptr;
        return price == nullptr;
    }

private:
    int index = 0;
    std::array<MoneyPrice, 3> prices{
        {{&WealthType::Money::Bucks, 30}, {&WealthType::Money::Gold, 30}, {&WealthType::Money::Gold, 30}}};
};

}  // namespace Vrumble
