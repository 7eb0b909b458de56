#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "core/sound/SoundActivator.h"
#include "engine/assets/AssetReference.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/windows/WindowInfo.h"
#include "ui/widgets/TutorialMessage.h"

namespace Engine {
class Button;
class RectTransform;
class SceneObject;
class Graphic;
class SpriteImage;
class Transform;
}  // namespace Engine

namespace Vrumble {

class DialogWindow;
class GameMode;
class GaragePresenter;
class IShowableReward;
class MainMenuOffersPresentor;
class MainObjectivesWindow;
class MenuButtonBase;
class Offer;
class OfferWindow;
class RatingPresenter;
class RefuelWindow;
class RideParametersWindow;
class StoryModeWindow;
class TextGUI;
class XPBar;

/// Where the player is between two rides: the home of the menu's windows, with a button for each, and the way into a
/// ride. Every window that it names may be missing; its button is hidden then.
class MainMenuWindow final : public NavigableWindow {
    DECLARE_TYPE(MainMenuWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::MoneyBar; }
    void Refresh() override;

    /// Leads to a ride, or to the refuel window when the tank is too low.
    void OnPlayButtonClicked();
    /// Leads to a ride, which spends the fuel when it starts. Does nothing while rewards wait to be shown.
    void Play();

    /// Hands the reward over, and shows it.
    void ShowRewards(const std::shared_ptr<IShowableReward>& reward, const std::string& source);
    void ShowDialog(const std::string& message);
    /// Gives the player a box of the kind with that display name.
    void GainBox(const std::string& name);

    /// Adds an entry to the end of the dock.
    MenuButtonBase& AddButton(WindowInfo info);
    /// Counts round and round the dock's entries.
    void OpenWindow(int index);
    /// The first of the dock's windows of that class, or null. It may still be a template.
    template <class TWindow>
    TWindow* FindWindow() const {
        for (const WindowInfo& info : availableWindows)
            if (auto* found = dynamic_cast<TWindow*>(info.window.Get())) return found;
        return nullptr;
    }
    /// Opens the calendar while a present waits in it, once in a run of the game. Returns whether it did.
    bool ShowDailyBonusIfAvailable();
    /// Opens the window, or the rewards of the levels when one of those has to be collected first.
    void Open(NavigableWindow& window);
    /// A window for that offer. It is made once, and the menu is refreshed when the player leaves it. Null when its
    /// template is no offer window.
    OfferWindow* GetOfferWindow(const Offer& offer);
    void OpenSettings();
    void OpenTyreTimeline();
    void OpenPlayerInfosWindow();

    void OnGameModeSelected(GameMode& mode);
    void ActualizeTyresInfo();

    /// Whether the menu has begun for the first time in this run.
    static bool IsFirstVisit();
    /// False while the tutorial leads through the menu: nothing opens by itself then.
    static bool AllowVisitCounting();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnShow() override;
    void OnHide() override;

private:
    /// What opens by itself, the most urgent first.
    enum class Surprise { Box, DailyBonus, RatingPrize, ZombiePrize, Offer, SecondOffer };

    /// Where further windows go.
    Transform& WindowsParent() const;
    /// Puts a copy in the place of a window that is still a template.
    template <class TWindow>
    TWindow& InScene(Handle<TWindow>& window) const;

    void CreateQuitCheckProcess();
    /// Whether the player sees the menu, with nothing over it.
    bool IsOnTop() const;
    void SetPlayerAvatar() const;
    void InitOfferThings();
    void OnRefuelRefused();
    void ExpectPrizes();
    void OpenNextSurprise();
    void OnOfferWindowDestroy();
    void InitProfile();
    void InitMapButton();
    void InitModesButton();
    /// Says on the two buttons what Play leads to, and whether there is something new to choose.
    void ShowNextRide();
    void ShowStoryMap();
    /// Lets the button open the window, and hides it without one.
    void Associate(MenuButtonBase& button, NavigableWindow* window);
    void InitButtons();
    MenuButtonBase& CreateButton(int index);
    void InitButton(int index);
    /// Hides the dock when none of its buttons is there, and shrinks it when they are too many.
    void FitDock() const;
    void ShowWaitingRewards();
    void CheckUnshowedRewards();
    void MakeRoomForSettings(bool isNeeded) const;

    std::vector<WindowInfo> availableWindows;    ///< those of the dock
    Handle<MenuButtonBase> originalsMenuButton;  ///< of the first entry; the others are copies of it
    Handle<MenuButtonBase> objectivesButton;
    Handle<MainObjectivesWindow> mainObjectivesWindow;
    Handle<MenuButtonBase> rouletteButton;
    Handle<NavigableWindow> wheelOfFortuneWindow;

    Handle<Button> settingsButton;
    Handle<NavigableWindow> settingsWindow;
    Handle<RectTransform> moneyBar;  ///< the overlay's, whose corner the settings button takes
    Handle<Button> playerAvatarButton;
    Handle<NavigableWindow> playerInfoWindow;  ///< a template until it is first opened
    Handle<SpriteImage> avatarImage;
    Handle<Graphic> avatarField;  ///< takes the avatar's colour
    Handle<TextGUI> playerName;
    Handle<Button> levelButton;
    Handle<XPBar> xpBar;

    Handle<MenuButtonBase> mapButton;
    Handle<MenuButtonBase> modesButton;
    Handle<SpriteImage> modeIconInButton;
    Handle<RideParametersWindow> paramsWindow;
    AssetReference stroryModeWindowRef;
    Handle<RefuelWindow> refuelWindow;
    Handle<DialogWindow> dialogWindow;
    Handle<MainMenuOffersPresentor> offersPresentor;  ///< may be missing
    Handle<GaragePresenter> garagePresenter;
    Handle<RatingPresenter> ratingPresenter;

    Handle<SceneObject> tutorialMessagesRoot;
    std::vector<TutorialMessage> tutorialMessages;
    SoundActivator playSound;

    std::vector<Handle<MenuButtonBase>> menuButtons;  ///< one for each entry of the dock
    Handle<StoryModeWindow> storyModeWindow;
    Handle<OfferWindow> offerWindow;
    std::set<Surprise> surprises;  ///< wait until the player sees the menu with nothing over it
    DisposableSet tutorialBindings;
};

}  // namespace Vrumble
