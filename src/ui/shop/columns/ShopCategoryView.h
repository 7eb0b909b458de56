#pragma once

#include <string>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"
#include "ui/shop/columns/BaseShopCategoryView.h"

namespace Engine {
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class ShopCategory;
class ShopCounter;
class ShopItem;
class ShopItemView;
class TextGUI;

/// The items of one category as tiles in two rows. It is locked from a press until the purchase is decided.
class ShopCategoryView final : public BaseShopCategoryView {
    DECLARE_TYPE(ShopCategoryView)
public:
    /// Builds it anew, with the sale that runs now. Presses go to the counter.
    void Init(ShopCategory& category, ShopCounter& counter);
    /// Null before `Init`.
    ShopCategory* Data() const { return data; }

    std::string ItemName() const override;
    bool HasItem(const TilePredicate& predicate, ShopItemView*& tile) const override;

    void ArrangeItems();
    void Lock();
    void Unlock();

private:
    void ShowItems(const std::vector<ShopItem*>& offered);
    void ShowChangedItems();
    void AddTile(ShopItem& item);
    void Buy(ShopItem& item, bool needConfirmation);
    void ShowPopup(ShopItemView& tile);

    Handle<TextGUI> titleLabel;
    Handle<SpriteImage> background;  ///< may be missing
    bool needArrage = true;          ///< otherwise the tiles' parent arranges them
    Vector2 spacing{50, 50};         ///< units between tiles
    Handle<ShopItemView> firstItem;  ///< the template of the tiles, where the first one is to stand
    Handle<SceneObject> lockObject;

    ShopCategory* data = nullptr;
    Handle<ShopCounter> counter;
    std::vector<Handle<ShopItemView>> items;
    Disposable availability;  ///< follows which items this player can use
};

}  // namespace Vrumble
