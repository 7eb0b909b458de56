#pragma once

#include <functional>

#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Vrumble {

class ShopItemView;

/// A column of the shop. `ItemName` is the word on its tab.
class BaseShopCategoryView : public BaseUIItem {
    DECLARE_TYPE(BaseShopCategoryView)
public:
    /// The lowest stands at the left.
    int Order() const { return order; }
    Sprite* TabIcon() const { return tabIcon; }
    using TilePredicate = std::function<bool(const ShopItemView&)>;
    /// `tile` becomes the first that matches, or null.
    virtual bool HasItem(const TilePredicate&, ShopItemView*& tile) const {
        tile = nullptr;
        return false;
    }

protected:
    BaseShopCategoryView() = default;

    int order = 0;
    Handle<Sprite> tabIcon;
};

}  // namespace Vrumble
