/*
 * Builds one column of the shop from a category's available items, and rebuilds it when that list
 * changes. The tiles are clones of one template, and their presses go through the column to the
 * counter. The column locks itself before it hands over a purchase or opens a popup, and the
 * callbacks it gives along unlock it again. After each rebuild it lays out the tiles and raises
 * the size event, so that its owner can move the neighbouring columns.
 */
#include "ui/shop/columns/ShopCategoryView.h"

#include <algorithm>
#include <utility>

#include "core/base/WhileAlive.h"
#include "economy/kinds/RewardType.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/shop/columns/ShopItemView.h"
#include "ui/shop/hub/ShopCounter.h"

namespace Vrumble {

DEFINE_TYPE(ShopCategoryView,
            BASES(BaseShopCategoryView) FIELDS(titleLabel, background, needArrage, spacing, firstItem, lockObject))

void ShopCategoryView::Init(ShopCategory& category, ShopCounter& owner) {
    data = &category;
    counter = &owner;
    order = category.Order();
    tabIcon = category.Icon();
    // Comes before the tiles are made, because they read price and sale from their items.
    category.ApplySale(SaleSettings::OfThisSession());

    titleLabel->SetText(category.LocalizedName());
    if (background && category.CustomBackground()) {
        background->SetSprite(category.CustomBackground());
        background->Owner().SetActive(true);
    }
    Unlock();
    ShowItems(category.GetAvailableItems());
    // A purchase may fill the last car with blueprints, and a new car can take them again. The tiles wait a frame,
    // because one of them may be telling of its press just now.
    availability.Dispose();
    // The earlier subscription is dropped first, so that a repeated `Init` doesn't leave two of
    // them at work.
    availability = Own(RewardType::AvailabilityChanges().Subscribe(
        [this](Unit) { Own(Streams::NextFrame().Subscribe([this](Unit) { ShowChangedItems(); })); }));
}

// Compares the items with the tiles one by one and in order. An unchanged offer keeps its tiles
// and raises no size event.
void ShopCategoryView::ShowChangedItems() {
    const std::vector<ShopItem*> offered = data->GetAvailableItems();
    const auto itemOf = [](const ShopItemView* tile) { return tile->Item(); };
    if (!std::ranges::equal(offered, items, {}, {}, itemOf)) ShowItems(offered);
}

void ShopCategoryView::ShowItems(const std::vector<ShopItem*>& offered) {
    // The list is emptied before the first tile is destroyed, so it never holds tiles that are
    // already gone.
    for (ShopItemView* tile : std::exchange(items, {})) DestroyNow(&tile->Owner());
    // The template is active only while it is copied, so that the copies start out active and the
    // template itself stays unseen.
    firstItem->Owner().SetActive(true);
    for (ShopItem* item : offered) AddTile(*item);
    firstItem->Owner().SetActive(false);
    ArrangeItems();
    InvokeSizeChanged();
}

void ShopCategoryView::AddTile(ShopItem& item) {
    ShopItemView& tile = *Instantiate(*firstItem, firstItem->GetTransform().Parent());
    items.push_back(&tile);
    tile.Init(item, data->FieldColor());
    // The tile owns its subscriptions, so they end with it at the next rebuild.
    tile.Own(tile.Clicked().Subscribe([this, &item] { Buy(item, true); }));
    tile.Own(tile.DidNotEnough().Subscribe([this, &item] { counter->NotEnoughtCurrency().Raise(&item); }));
    tile.Own(tile.InfoClicked().Subscribe([this, &tile] { ShowPopup(tile); }));
}

void ShopCategoryView::Buy(ShopItem& item, bool needConfirmation) {
    // Locks before the call: if the counter answered at once, a later lock would stay on with
    // nothing to lift it.
    Lock();
    counter->OnPurchaseItemClicked(item, WhileAlive(*this, &ShopCategoryView::Unlock), needConfirmation);
}

void ShopCategoryView::ShowPopup(ShopItemView& tile) {
    Lock();
    // The callbacks keep the item and not the tile, as a rebuild may destroy the tile while the
    // popup is open.
    ShopItem& item = *tile.Item();
    const auto tellShortage = [this, &item] {
        Unlock();
        counter->NotEnoughtCurrency().Raise(&item);
    };
    tile.Popup().Show(tile, item,
                      {.buy = WhileAlive(*this, [this, &item](bool ask) { Buy(item, ask); }),
                       .lacksMoney = WhileAlive(*this, tellShortage),
                       .leave = WhileAlive(*this, &ShopCategoryView::Unlock)});
}

void ShopCategoryView::ArrangeItems() {
    const RectTransform& first = firstItem->GetRectTransform();
    // The parent has arranged the tiles by the next frame, and the column then takes over its
    // width.
    if (!needArrage) {
        Own(Streams::NextFrame().Subscribe(
            [this, &first](Unit) { GetRectTransform().SetWidth(first.ParentRect()->Width()); }));
        return;
    }
    if (items.empty()) return;
    // Rounds up, so the upper row takes the odd tile: five items give 3 columns, with items 0 to 2
    // above and items 3 and 4 below.
    const std::size_t columns = (items.size() + 1) / 2;
    const Vector2 step = first.Size() + spacing;
    for (std::size_t i = 0; i < items.size(); ++i)
        items[i]->GetRectTransform().SetAnchoredPosition(
            first.AnchoredPosition() + Vector2(float(i % columns) * step.x, -float(i / columns) * step.y));
    // One spacing in front and one after each column: tiles 200 wide with a spacing of 50 in 3
    // columns give 50 + 3 * 250 = 800.
    GetRectTransform().SetWidth(spacing.x + float(columns) * step.x);
}

std::string ShopCategoryView::ItemName() const {
    return titleLabel->GetText();
}

bool ShopCategoryView::HasItem(const TilePredicate& predicate, ShopItemView*& tile) const {
    const auto found = std::ranges::find_if(items, [&](const ShopItemView* each) { return predicate(*each); });
    // Set to null when nothing matches, so the caller never keeps an old pointer.
    tile = found == items.end() ? nullptr : found->Get();
    return tile != nullptr;
}

void ShopCategoryView::Lock() {
    lockObject->SetActive(true);
}

void ShopCategoryView::Unlock() {
    lockObject->SetActive(false);
}

}  // namespace Vrumble
