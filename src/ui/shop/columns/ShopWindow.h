#pragma once

#include <string>
#include <vector>

#include "core/values/FloatSpan.h"
#include "economy/shop/ShopItemRequest.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/shop/hub/ShopCounter.h"

namespace Engine {
class RectTransform;
class ScrollView;
class Transform;
}  // namespace Engine

namespace Vrumble {

class BaseShopCategoryView;
class ShopCategoryButton;
class ShopCategoryView;
class SponsorsContentWindow;
class WealthType;

/// The shop: a strip of columns, and tabs that lead to them and follow the player's scrolling.
class ShopWindow final : public ShopCounter {
    DECLARE_TYPE(ShopWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::All; }

    /// Builds the columns anew from the catalogue. It does so again when the sale ends.
    void Init();
    using NavigableWindow::Show;
    /// `source` tells analytics from where.
    void Show(std::string source);
    /// Opens it at the first column with that kind.
    void OnWealthTypeClicked(const WealthType* type);
    void OnRefuelButtonClicked();
    /// Doesn't open the shop, at most an item's popup.
    void OnItemRequested(const ShopItemRequest& request);

    /// Counts round: -1 is the last column.
    void ChangeActiveCategory(int index);
    int CurrentCategoryIndex() const { return currentCategoryIndex; }
    /// Where the strip stands to show that column: the first at the left edge, the last at the right one.
    float GetContentPositionX(int index) const;
    /// Moves the strip there at once.
    void DisplayCategoryIndex(int index);
    /// The column that is the current one while the strip stands at `x`; the first when none is near. `bounds` becomes
    /// the places for which that holds.
    int PositionToIndex(float x, FloatSpan& bounds) const;
    int IndexOfCategoryView(const WealthType* type) const;

    SponsorsContentWindow* GetSponsorsContentWindow() const { return sponsorsContentWindow; }
    const std::string& TransitionSource() const { return transitionSource; }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnShow() override;
    void OnHide() override;

private:
    static constexpr const char* DefaultSource = "MenuButton";

    struct Column {
        Handle<BaseShopCategoryView> view;
        Handle<ShopCategoryButton> button;
    };

    void Clear();
    void AddButton(Column& column);
    int IndexOf(const BaseShopCategoryView* view) const;
    void ArrangeCategoryViews();
    void OnViewSizeChanged();
    void OnViewDestroyed(const BaseShopCategoryView* view);
    void Select(int index);
    /// The places of the strip at which that column counts as the current one.
    FloatSpan BoundsOf(int index) const;
    void OnScrolling();

    Handle<ShopCategoryView> categoryTemplate;
    std::vector<Handle<BaseShopCategoryView>> customCategoryTemplates;  ///< only in the shop of the main menu
    Handle<RectTransform> contentArea;  ///< the strip; held at the left of its viewport, as the columns are in it
    Handle<ScrollView> categoryScrollRect;
    float leftIndent = 200;  ///< units before the first column
    float spacing = 80;      ///< units after each column
    Handle<ShopCategoryButton> categoryButtonTemplate;
    Handle<Transform> buttonsContainer;
    Handle<NavigableWindow> mainMenuWindow;
    Handle<SponsorsContentWindow> sponsorsContentWindow;

    std::vector<Column> columns;
    int currentCategoryIndex = 0;
    FloatSpan currentElementBoundsX;
    Disposable arrangeItemsTask;
    Disposable saleWatch;
    std::string transitionSource = DefaultSource;
};

}  // namespace Vrumble
