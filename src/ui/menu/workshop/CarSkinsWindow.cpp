/*
 * Keeps a row of tiles in step with the skins of the assigned car and lets the player claim the
 * one tried on. Assign sets the car and its last skin first, because the tiles are then built from
 * both. A click on a tile tries its skin on and moves the highlight, and either of the two buttons
 * claims it. Tiles are kept between cars, with new ones added or spare ones destroyed as the
 * number of skins changes.
 */
#include "ui/menu/workshop/CarSkinsWindow.h"

#include <utility>

#include "core/values/Transaction.h"
#include "economy/garage/Garage.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonGlowing.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/workshop/CarSkinItemView.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/skins/SkinCollection.h"
#include "vehicles/catalogue/skins/SkinInfo.h"

namespace Vrumble {

DEFINE_TYPE(CarSkinsWindow,
            BASES(WorkshopWindow) FIELDS(_selectSkinBtn, _buySkinBtn, _skinItemsContainer, _skinItemTemplate))

void CarSkinsWindow::OnInit() {
    for (Button* button : {_selectSkinBtn, _buySkinBtn}) AddToThis(button->Clicked().Add([this] { OnClaimClicked(); }));
}

bool CarSkinsWindow::IsAvailable() const {
    return Data() && Data()->Skins().Count() > 1;
}

void CarSkinsWindow::Assign(const PlayableArcadeCarAsset& car, ShowroomCar*) {
    ActualizeMenuButton(&car);
    ActualizeSkinItems();
}

void CarSkinsWindow::ActualizeMenuButton(const PlayableArcadeCarAsset* car) {
    // Without a car the window keeps the one it had.
    if (!car) return;
    SetCar(*car);
    SetSkin(Garage::GetLastSkin(ModelName()));
}

void CarSkinsWindow::ActualizeSkinButton() {
    // A closed car can neither be bought a skin nor given one, so it shows the select button,
    // disabled. The buy button takes its place only for a missing skin of an open car.
    const bool isOpen = Garage::IsCarOpened(ModelName());
    const bool isSelectable = isOpen && HasSkin() && !IsCurrentSkin();
    const bool isBuyable = isOpen && !HasSkin();
    _selectSkinBtn->SetInteractable(isSelectable);
    GlowButtonExtensions::SetGlowing(*_selectSkinBtn, isSelectable);
    GlowButtonExtensions::SetGlowing(*_buySkinBtn, isBuyable);
    _selectSkinBtn->Owner().SetActive(!isBuyable);
    _buySkinBtn->Owner().SetActive(isBuyable);
}

void CarSkinsWindow::ActualizeSkinItems() {
    constexpr int Placeholders = 2;  // beside a car's only skin

    SkinCollection::Walker walker = Data()->GetSkinWalker();
    const int count = walker.Count();
    // One skin gives 1 + 2 = 3 tiles, two skins give just 2.
    const int shown = count < 2 ? count + Placeholders : count;
    for (int i = 0; i < shown; ++i) {
        SkinViewData tile;
        if (i < count) {
            tile.Name = walker.GetCurrentSkinName();
            tile.DisplayInfo = walker.Current().displayInfo;
            ITransaction* provider = nullptr;
            // The provider is asked for only when the skin has not been obtained, so an owned skin
            // gets no price.
            if (!SkinInfoExtensions::IsObtainedByPlayer(SkinInfo(ModelName(), tile.Name)) &&
                walker.IsCurrentProvideable(provider))
                tile.Price = dynamic_cast<const IShowable*>(provider);
            walker.MoveNext(true);
        } else {
            tile.DisplayInfo.first = Random::Shared().AnyColor();
            tile.DisplayInfo.second = Random::Shared().AnyColor();
            tile.IsFake = true;
        }
        TileAt(i).Show(std::move(tile));
    }
    for (; int(_skinItemViews.size()) > shown; _skinItemViews.pop_back()) DestroyNow(&_skinItemViews.back()->Owner());
    // This has to follow the loop, since assigning a tile clears its selection.
    Highlight(TileAt(SkinWalker().CurrentIndex()));
}

CarSkinItemView& CarSkinsWindow::TileAt(int index) {
    // Makes a tile only for the index right after the last one, so callers have to go up one by
    // one, as ActualizeSkinItems does.
    if (index == int(_skinItemViews.size())) {
        CarSkinItemView* tile = Instantiate(*_skinItemTemplate, _skinItemsContainer.Get());
        // The tile holds the subscription, not the window, because tiles may be destroyed while
        // the window lives on.
        tile->Own(tile->Clicked().Subscribe([this](CarSkinItemView& clicked) {
            // Fake tiles have their button switched off, so the name is that of a real skin.
            SetSkin(clicked.Data().Name);
            Highlight(clicked);
        }));
        _skinItemViews.push_back(tile);
    }
    return *_skinItemViews[index];
}

void CarSkinsWindow::Highlight(CarSkinItemView& tile) {
    if (_lastSelectedSkinItem) _lastSelectedSkinItem->SetSelected(false);
    _lastSelectedSkinItem = &tile;
    tile.SetSelected(true);
}

void CarSkinsWindow::OnClaimClicked() {
    ClaimReskin();
    // When money is missing the shop's proposal lies on top by now, and going back would lead here again.
    if (Current() == this) Hide();
}

void CarSkinsWindow::OnSkinPurchased() {
    // The highlighted tile is the one whose skin is tried on, so it is the one to lose its price.
    if (_lastSelectedSkinItem) _lastSelectedSkinItem->OnSkinPurchased();
}

}  // namespace Vrumble
