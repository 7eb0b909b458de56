#pragma once

#include <vector>

#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Button;
class RectTransform;
class Transform;
}  // namespace Engine

namespace Vrumble {

class CarMetaInfo;
class CarSelectItem;
class CarSelectService;
class CarUpgradeWindow;
class RotatablePreview;
class VehicleController;

/// The older garage: a grid of cards, two in a row, beside the current car. A card opens that car's upgrades.
class CarSelectWindow final : public NavigableWindow {
    DECLARE_TYPE(CarSelectWindow)
public:
    static constexpr float kPreferredRatio = 16.f / 9;  ///< on narrower screens the cards shrink

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::All; }
    void Refresh() override;

    void OpenCarWindow(CarMetaInfo& info);
    void OpenCurrentCarWindow();
    /// Shows the car that goes for the next ride.
    void ResetSelected();
    void UnlockAll();
    void ActualizeCarInfo();

    /// The cards in the order in which they stand; empty in the first frames.
    const std::vector<Handle<CarSelectItem>>& Items() const { return items; }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnShow() override { ActualizeCarInfo(); }

private:
    Routine BuildCards();
    void CreateCards();
    void SortCards();
    void ActualizeAlertInfo();
    void OnRefresh();
    void DoTutorialThings();
    void OnPlayerCarAppeared(VehicleController& vehicle);
    void BindUpgradeWindow();
    void AssignUpgradeWindow(const VehicleController& car) const;

    Handle<Button> selectButton;
    Handle<RotatablePreview> carPreview;
    Handle<CarUpgradeWindow> carUpgradeWindow;  ///< made when it is first needed, if none is set
    Handle<CarSelectService> selectService;
    Handle<CarSelectItem> itemTemplate;
    Handle<RectTransform> contentArea;
    Vector2 spacingCoeff{0.15f, 0.1f};  ///< the gaps, as parts of a card's size

    std::vector<Handle<CarSelectItem>> items;
    Vector2 size;
    Vector2 spacing;
    Handle<Transform> holder;  ///< carries the car that is shown
};

}  // namespace Vrumble
