/*
 * Registers the common base of the shop's columns, with `order` under the name "Order".
 */
#include "ui/shop/columns/BaseShopCategoryView.h"

#include "economy/shop/ShopItem.h"
#include "ui/shop/columns/ShopItemView.h"

namespace Vrumble {

DEFINE_TYPE(BaseShopCategoryView, BASES(BaseUIItem) FIELD_AS("Order", order) FIELDS(tabIcon))

}  // namespace Vrumble
