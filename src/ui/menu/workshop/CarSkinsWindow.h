#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/menu/workshop/WorkshopWindow.h"

namespace Engine {
class Button;
class Transform;
}  // namespace Engine

namespace Vrumble {

class CarSkinItemView;
class PlayableArcadeCarAsset;
class ShowroomCar;

/// The workshop of players who have no upgrades: a tile for each skin of the car, to try on, select or buy.
class CarSkinsWindow final : public WorkshopWindow {
    DECLARE_TYPE(CarSkinsWindow)
public:
    void Assign(const PlayableArcadeCarAsset& car, ShowroomCar* shown = nullptr) override;
    /// Turns to that car without building its tiles.
    void ActualizeMenuButton(const PlayableArcadeCarAsset* car) override;

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::MoneyBar | OverlayOptions::ShowPrev; }
    bool IsAvailable() const override;

protected:
    void OnInit() override;
    void ActualizeSkinButton() override;
    void OnSkinPurchased() override;

private:
    void ActualizeSkinItems();
    CarSkinItemView& TileAt(int index);
    void Highlight(CarSkinItemView& tile);
    void OnClaimClicked();

    Handle<Button> _selectSkinBtn;
    Handle<Button> _buySkinBtn;
    Handle<Transform> _skinItemsContainer;
    Handle<CarSkinItemView> _skinItemTemplate;

    std::vector<Handle<CarSkinItemView>> _skinItemViews;
    Handle<CarSkinItemView> _lastSelectedSkinItem;
};

}  // namespace Vrumble
