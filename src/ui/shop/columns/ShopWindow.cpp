/*
 * Builds the shop's strip of columns with a tab for each, and keeps the tabs and the strip's
 * position in step. `Init` makes the columns from templates and the catalogue, sorts them, selects
 * the first and lays them out from left to right. A tab press goes from index to position and
 * moves the strip, while scrolling goes from position to index and only changes the tab. Columns
 * report a new width or their removal, and the strip is then laid out again in the next frame.
 * Indices refer to the sorted list, so they shift when a column goes.
 */
#include "ui/shop/columns/ShopWindow.h"

#include <algorithm>
#include <utility>

#include "core/logs/Log.h"
#include "economy/kinds/WealthType.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/math/Vector2.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/shop/columns/BaseShopCategoryView.h"
#include "ui/shop/columns/ShopCategoryButton.h"
#include "ui/shop/columns/ShopCategoryView.h"
#include "ui/shop/columns/ShopItemView.h"
#include "ui/shop/sponsors/SponsorsContentWindow.h"

namespace Vrumble {

DEFINE_TYPE(ShopWindow, BASES(ShopCounter) FIELDS(categoryTemplate, customCategoryTemplates, contentArea,
                                                  categoryScrollRect, leftIndent, spacing, categoryButtonTemplate,
                                                  buttonsContainer, mainMenuWindow, sponsorsContentWindow))

void ShopWindow::OnCreate() {
    if (!IsAvailable()) Owner().SetActive(false);
}

void ShopWindow::OnStart() {
    AddToThis(categoryScrollRect->Changed().Add([this](Vector2) { OnScrolling(); }));
    Init();
}

// ---- The columns

void ShopWindow::Init() {
    Clear();
    if (mainMenuWindow)
        for (const BaseShopCategoryView* source : customCategoryTemplates)
            columns.emplace_back().view = Instantiate(*source, contentArea.Get());
    for (ShopCategory& category : ShopCatalog::Current().Categories()) {
        ShopCategoryView* view = Instantiate(*categoryTemplate, contentArea.Get());
        // Has to come before the sort and the tabs, since it sets the order, title and icon that
        // they read.
        view->Init(category, *this);
        columns.emplace_back().view = view;
    }
    // Stable, so columns of equal order stay as they were made, the custom ones before those of
    // the catalogue.
    std::ranges::stable_sort(columns, {}, [](const Column& column) { return column.view->Order(); });
    for (Column& column : columns) {
        BaseShopCategoryView* view = column.view;
        // Subscribed only now, so the size events raised while the columns were being built start
        // no extra layout.
        view->Own(view->SizeChanged().Subscribe([this] { OnViewSizeChanged(); }));
        view->Own(view->DestroyScheduled().Subscribe([this, view] { OnViewDestroyed(view); }));
        AddButton(column);
    }
    Select(0);
    ArrangeCategoryViews();
    if (const SaleSettings::SaleInfo* sale = SaleSettings::OfThisSession())
        saleWatch = Own(sale->Ended().Subscribe([this] { Init(); }));
}

void ShopWindow::Clear() {
    arrangeItemsTask.Dispose();
    saleWatch.Dispose();
    // The list is emptied first, so that `OnViewDestroyed` finds nothing to remove if a view
    // reports its end from here.
    for (const Column& column : std::exchange(columns, {})) {
        DestroyNow(&column.view->Owner());
        DestroyNow(&column.button->Owner());
    }
}

void ShopWindow::AddButton(Column& column) {
    column.button = Instantiate(*categoryButtonTemplate, buttonsContainer.Get());
    column.button->Init(column.view->ItemName(), column.view->TabIcon());
    // Keeps the view and looks up its index at the press, because the index changes when an
    // earlier column is removed.
    column.button->Own(
        column.button->Clicked().Subscribe([this, view = column.view] { ChangeActiveCategory(IndexOf(view)); }));
}

// A view that isn't in the list gives the number of columns, which `OnViewDestroyed` checks for.
int ShopWindow::IndexOf(const BaseShopCategoryView* view) const {
    return int(std::ranges::find_if(columns, [&](const Column& column) { return column.view.Get() == view; }) -
               columns.begin());
}

// With the indent 200, the spacing 80 and columns 500 and 300 wide, the columns stand at 200 and
// 780, and the strip becomes 1160 wide.
void ShopWindow::ArrangeCategoryViews() {
    float x = leftIndent;
    for (const Column& column : columns) {
        RectTransform& rect = column.view->GetRectTransform();
        rect.SetAnchoredPosition({x, 0});
        x += rect.Width() + spacing;
    }
    contentArea->SetWidth(x);
}

void ShopWindow::OnViewSizeChanged() {
    // Replaces a task that still waits, so several changes in one frame lead to a single layout.
    arrangeItemsTask.Dispose();
    arrangeItemsTask = Own(Streams::NextFrame().Subscribe([this](Unit) { ArrangeCategoryViews(); }));
}

void ShopWindow::OnViewDestroyed(const BaseShopCategoryView* view) {
    const int index = IndexOf(view);
    if (index == int(columns.size())) return;
    Destroy(&columns[index].button->Owner());
    columns.erase(columns.begin() + index);
    // Keeps the same column selected when one before it goes: with 3 current and 1 removed, it
    // becomes 2. If the current one goes, the next takes its place, or the new last one at the
    // end. An empty list gives -1, which `Select` raises to 0.
    Select(std::min(currentCategoryIndex - (index < currentCategoryIndex), int(columns.size()) - 1));
    OnViewSizeChanged();
}

// ---- Which of them is the current one

void ShopWindow::Select(int index) {
    // Changes only the tabs; moving the strip is up to the caller. The index is 0 even when there
    // are no columns.
    currentCategoryIndex = std::max(index, 0);
    for (int i = 0; i < int(columns.size()); ++i)
        i == currentCategoryIndex ? columns[i].button->SetSelected() : columns[i].button->SetDeselected();
}

void ShopWindow::ChangeActiveCategory(int index) {
    const int count = int(columns.size());
    if (count == 0) return;
    // The remainder of a negative number is negative in C++, hence the second step: of 4 columns,
    // -1 gives 3 and 5 gives 1.
    index = (index % count + count) % count;
    // A press on the current tab leaves the strip where the player has scrolled it.
    if (index == currentCategoryIndex) return;
    Select(index);
    DisplayCategoryIndex(index);
}

float ShopWindow::GetContentPositionX(int index) const {
    // Runs from 0 for the first column to 1 for the last. A single column would divide by zero.
    const float share = columns.size() < 2 ? 0 : float(index) / float(columns.size() - 1);
    const RectTransform& rect = columns[index].view->GetRectTransform();
    // Puts the point at that share of the column on the same share of the viewport. In a viewport
    // 1000 wide, the middle one of three columns, at 780 and 300 wide, gives 500 - (780 + 150) =
    // -430, which centres it.
    return share * contentArea->ParentRect()->Width() - (rect.AnchoredPosition().x + share * rect.Width());
}

// Reaches half the column's width to both sides: a column 300 wide with its position at -430 holds
// from -580 to -280.
FloatSpan ShopWindow::BoundsOf(int index) const {
    const float x = GetContentPositionX(index);
    const float half = columns[index].view->GetRectTransform().Width() / 2;
    return FloatSpan::FromMinAndMax(x - half, x + half);
}

void ShopWindow::DisplayCategoryIndex(int index) {
    const float x = GetContentPositionX(index);
    // Set before the strip moves, so that a scroll event from the move finds its position within
    // the bounds and leaves the tab alone.
    currentElementBoundsX = BoundsOf(index);
    categoryScrollRect->StopMoving();
    contentArea->SetAnchoredPosition({x, 0});
    Log::Console(Format("shop: displayed index {0} at position {1}", index, x));
}

int ShopWindow::PositionToIndex(float x, FloatSpan& bounds) const {
    for (int index = 0; index < int(columns.size()); ++index) {
        bounds = BoundsOf(index);
        // Where the spans of two columns overlap, the earlier one wins.
        if (bounds.Min() < x && x < bounds.Max()) return index;
    }
    // No column matched. If `x` is outside this span too, the next scroll event searches again.
    // Without columns `bounds` stays as it was.
    if (!columns.empty()) bounds = FloatSpan::FromMinAndMax(0, columns.front().view->GetRectTransform().Width() / 2);
    return 0;
}

void ShopWindow::OnScrolling() {
    const float x = contentArea->AnchoredPosition().x;
    // Searches only once the strip has left the current column's span, not at each scroll event.
    if (!currentElementBoundsX.Contains(x)) Select(PositionToIndex(x, currentElementBoundsX));
}

int ShopWindow::IndexOfCategoryView(const WealthType* type) const {
    for (int index = 0; type && index < int(columns.size()); ++index) {
        // A column of another type has no category to ask and is passed over. A null type or one
        // found nowhere leads to the first column.
        const auto* view = dynamic_cast<const ShopCategoryView*>(columns[index].view.Get());
        if (view && view->Data()->ContainsItem(*type)) return index;
    }
    return 0;
}

// ---- The ways in

void ShopWindow::Show(std::string source) {
    // While the shop is already the current window, the source that opened it is kept.
    if (Current() == this) return;
    // Set before the window shows, because `OnShow` logs it.
    transitionSource = std::move(source);
    Show();
}

void ShopWindow::OnWealthTypeClicked(const WealthType* type) {
    Show(type ? type->Name() : "");
    ChangeActiveCategory(IndexOfCategoryView(type));
}

void ShopWindow::OnRefuelButtonClicked() {
    OnWealthTypeClicked(&WealthType::Stuff::Fuel);
}

void ShopWindow::OnItemRequested(const ShopItemRequest& request) {
    const ShopItem* item = request.CompleteFromCatalog();
    if (!item || !request.AutoShowShop || !item->View().HasPopupInfo()) return;
    const auto showsItem = [item](const ShopItemView& tile) { return tile.Item() == item; };
    // Acts like a press on the info button of the first matching tile, so it is logged as one too.
    // An item without a tile does nothing.
    for (const Column& column : columns)
        if (ShopItemView* tile = nullptr; column.view->HasItem(showsItem, tile)) return tile->OnInfoButtonClicked();
}

void ShopWindow::OnShow() {
    LOG_UIEVENT::SHOW(WindowName(), Scenes::ActiveOrNew().Name(), {{"source", transitionSource}});
}

void ShopWindow::OnHide() {
    // Put back so that the next opening without a source of its own isn't logged with this one.
    transitionSource = DefaultSource;
}

}  // namespace Vrumble
