#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "app/adverts/ShowResult.h"
#include "core/graphics/MaterialsChanger.h"
#include "core/sound/SoundActivator.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "ui/menu/garage/BaseCarSelectService.h"
#include "ui/menu/garage/CarRow.h"
#include "ui/widgets/TutorialMessage.h"

namespace Engine {
class Button;
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

class CarBoxChancePredicator;
class CarNamePlate;
class CarSkinsWindow;
class CarUpgradeWindow;
class GarageRoom;
class IShowable;
class ISkinInfo;
class InputPanel;
class MainMenuOffersPresentor;
class MainMenuWindow;
class MenuButtonBase;
class MultiLight;
class PriceIcon;
class Progressbar;
class Rarity;
class RarityFilter;
class ShowroomCar;
class TextGUI;
class VehicleController;
class WorkshopWindow;

/// The showroom of the main menu: all cars in a row that the player swipes through. The centred one goes for the next
/// ride, is for sale when it is locked, and leads into the workshop.
class GaragePresenter final : public BaseCarSelectService, public IAdsResultListener {
    DECLARE_TYPE(GaragePresenter)
public:
    enum class SortMode { GroupByRarity, GroupPlayerCars };

    static constexpr const char* WindowName = "GaragePresenter";

    /// The player has come back to the menu.
    void Refresh() { ActualizeWorkshopWindow(); }

    void NextCar() { OnSetIndexFromButton(currentIndex + 1); }
    void PreviousCar() { OnSetIndexFromButton(currentIndex - 1); }
    void OnSetIndexFromButton(int index);

    void OpenWorkshop();
    void SwitchWorkshopState();
    /// Buys the centred car, or leads to the box that may hold it.
    void ClaimPurchase();
    /// Rents the centred car for one ride.
    void OnWatchAdsButtonClick();
    void HandleResult(ShowResult result) override;

    const CarRow& Row() const { return instances; }
    ShowroomCar& CurrentCarInfo() const { return instances[currentIndex]; }
    bool CurrentCarIsOpen() const;
    static bool IsCarOpened(const std::string& modelName);

    // The cars of a showroom don't drive.
    VehicleController* CurrentCar() const override { return nullptr; }
    void SetCurrentCar(VehicleController*) override {}
    void CreateCurrent(VehicleController&) override {}
    void Init() override {}
    bool IsAvailable(const VehicleController& car) const override;
    void ResetToSelected() override {}

protected:
    void OnStart() override;
    void OnDisposing() override;

private:
    void InitABTest();
    void InstantiateCars();
    void BindInput();
    void BindWorkshop();
    void AffectMaterials(ShowroomCar& car) const;
    void CheckTutorial();

    // The centred car.
    /// False when nothing has changed.
    bool SetIndex(int newIndex, bool force);
    void SetIndexAndPosition(int index, bool force);
    /// The centred car stays the centred one.
    void Sort(SortMode mode);
    void OnIndexChanged();
    void ShowCarInfo() const;
    void ShowPurchase();
    void ShowPurchasableData(const IShowable* data) const;
    void CheckPurchasableRarity(Rarity& rarity);
    void HandleHolder();
    void UpdateCarStats() const;

    // The player's gestures and presses.
    void OnBeginDrag(Vector2 pointer);
    void OnDrag(Vector2 pointer);
    void OnEndDrag();
    void OnClick(Vector2 position);
    void OnPlayClicked() const;
    void OnPurchaseClicked();
    void OnRaritySelected(Rarity* rarity);
    void OnOpenCarsSelected();

    // Gains from elsewhere.
    void OnCarOpened(const std::string& model);
    void OnSkinObtained(const ISkinInfo& skin) const;

    bool IsWorkshopVisible() const;
    void ActualizeWorkshopWindow() const;
    void OnWorkshopShow();
    void OnWorkshopHide();

    float transitionValue = 0.3f;     ///< part of the screen's width that a drag takes for one car
    float separationDistance = 7;     ///< metres between two holders
    float rotationSpeed = 1;          ///< of the centred car, in half radians a second
    float carMoveTime = 1.5f;         ///< seconds of a glide
    Vector3 spaceDirection{1, 0, 0};  ///< from a car to the one before it
    Vector3 holderLocalRotation;      ///< degrees
    Handle<Transform> holdersContainer;
    Handle<SceneObject> podium;  ///< template of what each car stands on; may be missing
    Handle<GarageRoom> room;
    Handle<MultiLight> garageLight;
    MaterialsChanger openedCarChanger;
    MaterialsChanger closedCarChanger;

    Handle<InputPanel> inputPanel;
    Handle<RarityFilter> rarityFilter;
    Handle<CarNamePlate> namePlate;
    Handle<SceneObject> lockObj;
    Handle<TextGUI> lockDescription;
    Handle<SceneObject> lockPill;  ///< behind that text
    Handle<Button> leftButton;
    Handle<Button> rightButton;
    Handle<Button> playButton;
    Handle<Button> watchAdsButton;  ///< may be missing
    Handle<Button> purchaseButton;
    Handle<PriceIcon> carPriceLabel;
    SoundActivator centerClickSound;
    SoundActivator purchaseSound;
    Handle<MainMenuOffersPresentor> offersPresentor;  ///< may be missing
    Handle<MainMenuWindow> menuWindow;

    // What players with upgrades see.
    Handle<CarUpgradeWindow> carUpgradeWindow;
    Handle<MenuButtonBase> upgradeButton;
    std::vector<Handle<SceneObject>> objectsToHide;  ///< while the workshop is open

    // What players with skins alone see.
    Handle<CarSkinsWindow> carSkinsWindow;
    Handle<Button> skinsButton;
    Handle<SceneObject> skinsButtonAlert;
    Handle<SceneObject> carStatsBlock;
    Handle<Progressbar> speed;
    Handle<Progressbar> armor;
    Handle<Progressbar> mobility;

    Handle<SceneObject> tutorialMessagesRoot;
    std::vector<TutorialMessage> tutorialMessages;

    CarRow instances;
    SortMode sortMode = SortMode::GroupPlayerCars;
    bool allowWorkShop = true;
    Handle<WorkshopWindow> workshopWindow;
    int currentIndex = -1;          ///< until the start
    int lastSnapIndex = 0;          ///< on which the row came to rest last
    float originX = 0;              ///< pixel at which the drag began
    Handle<ShowroomCar> wantedCar;  ///< for which the purchase button was pressed last
    std::map<ObjectId, std::shared_ptr<CarBoxChancePredicator>> cachedPredictors;  ///< by rarity
    DisposableSet boxRequest;                                                      ///< for the centred car alone
    DisposableSet tutorialBindings;
};

}  // namespace Vrumble
