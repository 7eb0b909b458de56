/*
 * Declares the window that adds stats and upgrades to what WorkshopWindow already does for a car's
 * skins. The base class keeps the car, the skin walker and the rotator, while this class holds the
 * widgets around them and the state of the next upgrade. Control also comes back from the base: it
 * calls ActualizeSkinButton after a skin is shown or selected. The subscriptions sit in three
 * separate sets, so that one group can be let go of while the others go on.
 */
#pragma once

#include <vector>

#include "core/localization/LocalizableString.h"
#include "core/sound/SoundActivator.h"
#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/menu/workshop/WorkshopWindow.h"
#include "ui/widgets/TutorialMessage.h"

namespace Engine {
class Animator;
class Button;
class Graphic;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class CarNamePlate;
class CarStatsItem;
class CircleIndexIndicator;
class FromToTweener;
class LabeledIcon;
class MenuButtonBase;
class MenuButtonComposer;
class PlayableArcadeCarAsset;
class ProgressbarWithText;
class ShowroomCar;
class TextGUI;

/// The workshop: a car's stats, its next upgrade and its skins. An upgrade spends bucks; the blueprints only have to
/// be there.
class CarUpgradeWindow final : public WorkshopWindow {
    DECLARE_TYPE(CarUpgradeWindow)
public:
    // None is what a window starts with, before a state has been worked out. The names are listed
    // again in ENUM_NAMES below, so a value that is added, renamed or removed here has to change
    // there too.
    enum class UpgradeAvailability { None, NoBucks, NoBlueprints, NoResources, Available, MaxLevel };

    /// A hidden window builds its display when it is shown.
    void Assign(const PlayableArcadeCarAsset& car, ShowroomCar* shown = nullptr) override;
    void ActualizeMenuButton(const PlayableArcadeCarAsset* car) override;

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::All; }
    /// All the buttons that it was given, as one.
    MenuButtonBase* AssotiatedButton() const override;
    void SetAssotiatedButton(MenuButtonBase* value) override;
    void Refresh() override;

    // Gives the stored state and works nothing out, so it is only as fresh as the last write to
    // upgradeState.
    UpgradeAvailability UpgradeState() const { return upgradeState; }

    // These three are static and take the car, so they can be asked without a window and don't
    // depend on upgradeState.
    static bool IsUpgradeAvailable(const PlayableArcadeCarAsset& car);
    static bool IsUpgradeAvailableIgnoreBlueprints(const PlayableArcadeCarAsset& car);
    static bool IsUpgradeAvailableIgnoreBucks(const PlayableArcadeCarAsset& car);

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    // Not the same hook as OnDisposing, which WorkshopWindow overrides to let go of the rotator.
    // That one still runs for this class.
    void OnDisposed() override;
    // Runs at the end of the base's ShowSkin, after SkinChanged was raised, and at the end of its
    // SelectSkin. WorkshopWindow::OnHide comes here as well, when it puts the stored skin back, so
    // this must also work while the window hides.
    void ActualizeSkinButton() override;

private:
    void DisplayData();
    void ShowStats();
    void ShowUpgradeInfo();
    // Const, as it leaves the window's own fields alone: a new upgradeState has to be stored
    // before this is called.
    void ApplyUpgradeState() const;
    void Upgrade();
    void ChangeSkin(bool toUp);
    void ShowBlueprintsTooltip();
    void RequestSupplyBag();
    void CheckTutorial();
    void OnTutorialMessageClicked(int index);

    Handle<CarNamePlate> nameLabel;
    Handle<TextGUI> levelLabel;
    Handle<TextGUI> descriptionLabel;
    LocalizableString levelText{"level"};
    Handle<CarStatsItem> power;
    Handle<CarStatsItem> armor;
    Handle<CarStatsItem> mobility;

    Handle<ProgressbarWithText> blueprints;
    Handle<SceneObject> nextLevelCaption;
    Handle<SceneObject> notEnoughBlueprintsTooltip;
    Handle<Button> upgradeButton;
    // Both cover the upgrade button while blueprints are missing.
    Handle<Button> upgradeButtonBlueprintsTooltip;
    Handle<Button> upgradeButtonShowSupplyBag;
    Handle<TextGUI> upgradeCostLabel;
    Handle<SceneObject> maxLevel;
    std::vector<Handle<Graphic>> levelUpIndicators;
    Color levelUpNormalColor = Color::White();
    Color levelUpUnavailableColor{0.5f, 0.5f, 0.5f};
    SoundActivator upgradeSound;
    SoundActivator backSound;

    Handle<SceneObject> skinsControllPanel;
    Handle<CircleIndexIndicator> skinNumberIndicator;
    Handle<Button> prevSkinBtn;
    Handle<Button> nextSkinBtn;
    Handle<Button> changeSkinBtn;
    Handle<SceneObject> skinBtnStateSelect;
    Handle<SceneObject> skinBtnStateBuy;
    Handle<SceneObject> disableBtnSkinObject;  ///< covers the button for the skin that the car rides with
    Handle<LabeledIcon> skinPriceLabel;

    Handle<MenuButtonComposer> assotiatedButtonsComposer;
    Handle<Animator> cameraAnimator;      ///< may be missing
    Handle<FromToTweener> fromToTweener;  ///< may be missing
    Handle<SceneObject> tutorialMessagesRoot;
    std::vector<TutorialMessage> tutorialMessages;

    Handle<ShowroomCar> shownCar;
    // Stays None until the first state is stored, which tells "not known yet" from the real
    // answers.
    UpgradeAvailability upgradeState = UpgradeAvailability::None;
    bool isActualDataDiplayed = false;
    DisposableSet blueprintsValueChanged;
    DisposableSet blueprintsHiding;
    DisposableSet tutorialBindings;
};
ENUM_NAMES(CarUpgradeWindow::UpgradeAvailability, None, NoBucks, NoBlueprints, NoResources, Available, MaxLevel)

}  // namespace Vrumble
