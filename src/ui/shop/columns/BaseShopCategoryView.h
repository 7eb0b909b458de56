#pragma once

#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Vrumble {

class ShopItem;
class ShopItemView;

/// A column of the shop. `ItemName` is the word on its tab.
class BaseShopCategoryView : public BaseUIItem {
    DECLARE_TYPE(BaseShopCategoryView)
public:
    /// The lowest stands at the left.
    int Order() const { return order; }
    Sprite* TabIcon() const { return tabIcon; }
    /// Null when it has no tile of that item.
    virtual ShopItemView* TileOf(const ShopItem*) const { return nullptr; }

protected:
    BaseShopCategoryView() = default;

    int order = 0;
    Handle<Sprite> tabIcon;
};

}  // namespace Vrumble
