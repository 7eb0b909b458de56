/*
 * Runs the main menu: it fills the profile, map and mode buttons and the dock, opens other windows
 * from them, and starts the ride. OnCreate wires the fixed buttons and shows the menu; OnStart
 * counts the visit, sets up the rest and queues what may open by itself. Those surprises wait in
 * an ordered set, from which OnFrame takes one at a time while nothing covers the menu. Refresh
 * brings the dock, tyres and garage up to date after rewards or offers, and queues boxes and
 * prizes again. Visit and seen counts are kept outside the window, so they outlive it.
 */
#include "ui/menu/MainMenuWindow.h"

#include <algorithm>
#include <cstddef>
#include <functional>
#include <optional>
#include <utility>

#include "app/analytics/Events.h"
#include "app/loading/GameStartOptions.h"
#include "app/loading/LoadingService.h"
#include "app/performance/QualityOverrider.h"
#include "app/profile/AvatarsList.h"
#include "app/profile/PlayedDay.h"
#include "app/profile/Profile.h"
#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "core/names/Literals.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/OfferSettings.h"
#include "economy/rewards/IReward.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Streams.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Story.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionRewards.h"
#include "scoring/profile/ProfileUpdater.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/buttons/ComingSoonOptions.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/WindowUnlocks.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/IView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/menu/garage/GaragePresenter.h"
#include "ui/menu/objectives/MainObjectivesWindow.h"
#include "ui/menu/rating/RatingPresenter.h"
#include "ui/menu/setup/RideParametersWindow.h"
#include "ui/menu/story/StoryModeWindow.h"
#include "ui/shop/fuel/RefuelWindow.h"
#include "ui/shop/offers/MainMenuOffersPresentor.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"
#include "ui/widgets/XPBar.h"
#include "ui/widgets/timeline/TimelineWindow.h"
#include "world/locations/Location.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {
namespace {

/// What the menu remembers from one visit to the next, until the program ends.
struct MenuMemory {
    // Raised in OnStart, but not while AllowVisitCounting is false, so it stays 0 through the
    // tutorial.
    int visitCount = 0;
    // How many could be chosen when the player last looked.
    std::ptrdiff_t seenPlaces = 0;
    // Zero at first, so the first menu of a run can show an alert for modes that were open long
    // ago, as long as one is unplayed.
    std::ptrdiff_t seenModes = 0;
} menuMemory;

std::ptrdiff_t OpenPlaces() {
    return std::ranges::count_if(LocationsSettings::Current().Locations(), &Location::IsOpened);
}
std::ptrdiff_t OpenModes() {
    return std::ranges::count_if(GamemodeSettings::Current().Modes(), &GameMode::IsUnlocked);
}

}  // namespace

// After the overlay, whose main window it becomes.
DEFINE_TYPE(MainMenuWindow,
            BASES(NavigableWindow)
                FIELDS(availableWindows, originalsMenuButton, objectivesButton, mainObjectivesWindow, rouletteButton,
                       wheelOfFortuneWindow, settingsButton, settingsWindow, moneyBar, playerAvatarButton,
                       playerInfoWindow, avatarImage, avatarField, playerName, levelButton, xpBar, mapButton,
                       modesButton, modeIconInButton, paramsWindow, stroryModeWindowRef, refuelWindow, dialogWindow,
                       garagePresenter, ratingPresenter, tutorialMessagesRoot, tutorialMessages, playSound,
                       offersPresentor) CALLS(OnPlayButtonClicked, OpenWindow, OpenSettings, OpenTyreTimeline, GainBox)
                    CREATION_ORDER(1))

bool MainMenuWindow::IsFirstVisit() {
    // False until OnStart has counted the visit, and false during the tutorial, when the count is
    // still 0.
    return menuMemory.visitCount == 1;
}

// Gates the visit count, the daily bonus, the offers and the boxes. The rating prizes queued by
// ExpectPrizes don't ask it.
bool MainMenuWindow::AllowVisitCounting() {
    return Tutorial::Completed() || !Tutorial::UseNewTutorial();
}

// Other windows become siblings of the menu, not children. IsOnTop relies on that: a graphic of
// theirs in front is not a child of the menu, so it counts as covering it.
Transform& MainMenuWindow::WindowsParent() const {
    return *GetTransform().Parent();
}

// The handle must not be empty. It is overwritten with the copy, so the next call finds a window
// that is no template and returns the same one; pass the stored handle itself, or each call would
// make another copy.
template <class TWindow>
TWindow& MainMenuWindow::InScene(Handle<TWindow>& window) const {
    if (window->Owner().IsTemplate()) window = Instantiate(*window, &WindowsParent());
    return *window;
}

// ---- Setting up

void MainMenuWindow::OnCreate() {
    QualityOverrider::OnMainMenuLoaded();
    GlobalCommands::ShowDialog().SetExecutor(*this, [this](const std::string& message) { ShowDialog(message); });
    if (refuelWindow) {
        // Goes back through the fuel check, so a refuel that still isn't enough brings the refuel
        // window up again.
        AddToThis(refuelWindow->Refueled().Subscribe([this] { OnPlayButtonClicked(); }));
        AddToThis(refuelWindow->Refused().Subscribe([this] { OnRefuelRefused(); }));
    }

    using ButtonExtensions::OnClickUseFadeDuration;
    AddToThis(OnClickUseFadeDuration(playerAvatarButton, WhileAlive(*this, &MainMenuWindow::OpenPlayerInfosWindow)));
    AddToThis(OnClickUseFadeDuration(levelButton, WhileAlive(*this, &MainMenuWindow::OpenTyreTimeline)));
    AddToThis(OnClickUseFadeDuration(settingsButton, WhileAlive(*this, &MainMenuWindow::OpenSettings)));
    settingsButton->Owner().SetActive(settingsWindow != nullptr);

    CreateQuitCheckProcess();
    SetAsMain();
    Show();
}

void MainMenuWindow::OnStart() {
    // Has to come before IsFirstVisit is asked, both on the next line and later for the offers:
    // the first visit is the one where the count is already 1.
    if (AllowVisitCounting()) ++menuMemory.visitCount;
    if (Profile::IsFirstSession() && IsFirstVisit()) EVENT::SESSION::FIRST_GARAGE().Log();

    InitProfile();
    InitMapButton();
    InitModesButton();
    // Availability is judged once, here: an objectives window that isn't available now gets no
    // button for the whole visit.
    Associate(*objectivesButton,
              mainObjectivesWindow && mainObjectivesWindow->IsAvailable() ? mainObjectivesWindow.Get() : nullptr);
    Associate(*rouletteButton, wheelOfFortuneWindow);
    // Subscribed before ShowWaitingRewards asks the controller to gain a reward, so that an event
    // raised there already has its listener.
    AddToThis(MissionController::RewardGained().Subscribe([this](Mission& mission) {
        mission.PayOnce([this](const std::shared_ptr<IShowableReward>& reward) { ShowRewards(reward, "mission"); });
    }));
    InitButtons();
    ActualizeTyresInfo();
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { InitOfferThings(); }));
    ShowWaitingRewards();
    if (AllowVisitCounting()) surprises.insert(Surprise::DailyBonus);
}

// The set is tested first, which saves the hit test in most frames. A surprise that opens a window
// over the centre of the screen makes IsOnTop false, and that holds the others back until it is
// closed.
void MainMenuWindow::OnFrame() {
    PlayedDay::Check();
    if (!surprises.empty() && IsOnTop()) OpenNextSurprise();
}

/// The way back from the prizes' window itself must not bring it up again.
void MainMenuWindow::ExpectPrizes() {
    if (ratingPresenter && !ratingPresenter->IsOffering())
        surprises.insert({Surprise::RatingPrize, Surprise::ZombiePrize});
}

// The set must not be empty. It is sorted by the order of the enum, so {Offer, RatingPrize, Box}
// opens as Box, RatingPrize, Offer. The entry is removed before it is acted on: one that finds
// nothing to show is used up, and has to be inserted again to get another chance.
void MainMenuWindow::OpenNextSurprise() {
    switch (surprises.extract(surprises.begin()).value()) {
        case Surprise::Box:
            WealthBoxWindow::ShowIfHasUnopened(&WindowsParent());
            break;
        case Surprise::DailyBonus:
            ShowDailyBonusIfAvailable();
            break;
        case Surprise::RatingPrize:
            ratingPresenter->OfferPrize();
            break;
        case Surprise::ZombiePrize:
            ratingPresenter->OfferZombiePrize();
            break;
        case Surprise::Offer:
            // Queued rather than revealed at once, so the second offer waits until the first no
            // longer covers the menu.
            if (offersPresentor->OnBothOffersAssigned(IsFirstVisit())) surprises.insert(Surprise::SecondOffer);
            break;
        case Surprise::SecondOffer:
            offersPresentor->RevealSecondOffer();
            break;
    }
}

// Runs a frame after OnStart, and again when the player refuses to refuel. The slots appear at
// once, while the offer itself waits among the surprises.
void MainMenuWindow::InitOfferThings() {
    if (!AllowVisitCounting()) return Console::Log("Visit counting not allowed! Offer will not showed!");
    Console::Log("Init offer things");
    if (!offersPresentor) return;
    offersPresentor->PresentSlots();
    surprises.insert(Surprise::Offer);
}

void MainMenuWindow::OnRefuelRefused() {
    if (!offerWindow) InitOfferThings();
}

void MainMenuWindow::CreateQuitCheckProcess() {
    constexpr double DoublePressTime = 1;  // seconds
    // Judged before anybody hears of the press: it may close what covers the menu.
    AddToThis(
        NavInputHandler::ObserveBackCommandFirst().Subscribe([this, lastPress = std::optional<double>()](Unit) mutable {
            // The earlier press is forgotten before anything else is checked. A press made while
            // something covers the menu therefore never counts as half of a double press.
            const std::optional<double> before = std::exchange(lastPress, std::nullopt);
            if (!IsOnTop()) return;
            lastPress = Time::Now();
            // Presses at 10.0 and 10.6 seconds quit. At 10.0 and 11.0 the gap is not below 1, so
            // the second one becomes a new first press.
            if (!before || Time::Now() - *before >= DoublePressTime) return;
            Console::Log("Application quit from ESCAPE double click!");
            lastPress.reset();
            Application::Quit();
        }));
}

// Being the current window isn't enough, as pop-ups may lie over it. So the middle of the screen
// is probed, (960, 540) on a 1920 by 1080 display, and the foremost graphic there must belong to
// the menu or the garage. No graphic at all means nothing covers it.
bool MainMenuWindow::IsOnTop() const {
    if (Current() != this) return false;
    const auto hits = EventSystem::HitsAt(Vector2(Display::Width(), Display::Height()) / 2);
    if (hits.empty()) return true;
    const Transform& front = hits.front().graphic->GetTransform();
    return front.IsChildOf(GetTransform()) || front.IsChildOf(garagePresenter->GetTransform());
}

void MainMenuWindow::InitProfile() {
    playerAvatarButton->Owner().SetActive(playerInfoWindow != nullptr);
    SetPlayerAvatar();
    playerName->SetText(Profile::Name());
    AddToThis(Profile::OnAvatarChanged().Subscribe([this] { SetPlayerAvatar(); }));
    AddToThis(Profile::OnNameChanged().Subscribe([this] { playerName->SetText(Profile::Name()); }));
}

// An index that the list doesn't have leaves the old picture and colour. The colour changes at
// once, the picture when it has loaded.
void MainMenuWindow::SetPlayerAvatar() const {
    const int index = Profile::AvatarIndex();
    if (!AvatarsList::Has(index)) return;
    if (avatarField) avatarField->SetColor(AvatarsList::GetAvatarColor(index));
    // The index is compared again on arrival: if the player picks avatar 2 and then 5, a late
    // picture of 2 is dropped. The callback holds the image's handle instead of the menu, and does
    // nothing when that is empty.
    const std::function<void(Sprite*)> show = [image = avatarImage, index](Sprite* avatar) {
        if (image && avatar && index == Profile::AvatarIndex()) image->SetSprite(avatar);
    };
    AddressableHelper::LoadAssetAsync<Sprite>(AvatarsList::GetAvatarReference(index), show);
}

void MainMenuWindow::InitMapButton() {
    // With the story available, both this button and the modes button lead to its map, and the
    // seen counts stay as they were.
    AddToThis(mapButton->AddClicked([this] {
        if (Story::IsAvailable()) return ShowStoryMap();
        paramsWindow->ShowMap();
        menuMemory.seenPlaces = OpenPlaces();
        mapButton->SetAlert(false);
    }));
    AddToThis(paramsWindow->LocationSelected().Subscribe([this](Location&) { ShowNextRide(); }));
}

void MainMenuWindow::ShowStoryMap() {
    if (storyModeWindow) return storyModeWindow->Show();
    const std::function<void(SceneObject*)> open = WhileAlive(*this, [](MainMenuWindow& menu, SceneObject* source) {
        const auto* window = source ? source->Get<StoryModeWindow>() : nullptr;
        // Several clicks can each start a load before the first one finishes. The first to arrive
        // makes the window, and the others stop here.
        if (!window || menu.storyModeWindow) return;
        menu.storyModeWindow = Instantiate(*window, &menu.WindowsParent());
        menu.storyModeWindow->GetTransform().SetAfter(menu.GetTransform());
        menu.storyModeWindow->Show();
    });
    AddressableHelper::LoadAssetAsync<SceneObject>(stroryModeWindowRef, open);
}

void MainMenuWindow::InitModesButton() {
    AddToThis(modesButton->AddClicked([this] {
        if (Story::IsAvailable()) return ShowStoryMap();
        paramsWindow->ShowModes();
        menuMemory.seenModes = OpenModes();
        modesButton->SetAlert(false);
    }));
    AddToThis(paramsWindow->GameModeSelected().Subscribe([this](GameMode&) { ShowNextRide(); }));
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission&) { ShowNextRide(); }));
    // Fills the map button as well, so neither button needs its own first update.
    ShowNextRide();
}

// Run on each choice of place or mode and on each new mission, as any of them can change the next
// ride. An alert needs more open entries than were last seen and an unplayed one among the
// settings: with 3 places seen, a fourth that opens gives 4 > 3.
void MainMenuWindow::ShowNextRide() {
    if (GameMode* mode = GamemodeSettings::Current().GetNextMode()) OnGameModeSelected(*mode);
    if (const Location* location = Location::Current()) mapButton->Title()->SetText(location->Info());
    const bool canChoose = !Story::IsAvailable();
    mapButton->SetAlert(canChoose && OpenPlaces() > menuMemory.seenPlaces &&
                        LocationsSettings::Current().HasUnplayedLocation());
    modesButton->SetAlert(canChoose && OpenModes() > menuMemory.seenModes &&
                          GamemodeSettings::Current().HasUnplayedMode());
}

// A mode without an icon leaves the previous one on the button.
void MainMenuWindow::OnGameModeSelected(GameMode& mode) {
    if (Sprite* icon = mode.Info().Icon()) modeIconInButton->SetSprite(icon);
    modesButton->Title()->SetText(mode.Info().Name());
    if (ratingPresenter) ratingPresenter->OnGamemodeSelected(&mode);
}

// ---- The dock

void MainMenuWindow::Associate(MenuButtonBase& button, NavigableWindow* window) {
    button.SetActive(window != nullptr);
    if (!window) return;
    window->SetAssotiatedButton(&button);
    // Goes through Open rather than Show, so that a level reward still waiting for this window is
    // collected first.
    AddToThis(button.AddClicked(WhileAlive(*window, [this](NavigableWindow& opened) { Open(opened); })));
}

void MainMenuWindow::Open(NavigableWindow& window) {
    // The reward is looked up by the name of the window's type, so renaming a window class affects
    // this too.
    WindowUnlocks::IsRewardWaiting(window.GetType().name) ? OpenTyreTimeline() : window.Show();
}

void MainMenuWindow::InitButtons() {
    originalsMenuButton->SetActive(!availableWindows.empty());
    // All buttons are copied before any is initialised. Otherwise the copies would take over what
    // InitButton does to the original, such as hiding it when its entry has no window.
    for (int i = 0; i < int(availableWindows.size()); ++i)
        menuButtons.push_back(i == 0 ? originalsMenuButton.Get() : &CreateButton(i));
    for (int i = 0; i < int(availableWindows.size()); ++i) InitButton(i);
    // After the copies, since an entry marked Last has just put itself at the end; the roulette
    // goes behind it.
    rouletteButton->GetTransform().SetAsLastSibling();
    FitDock();
}

// For use after InitButtons, which makes a button for each entry it finds and would give this one
// a second. The two lists grow together, because one index serves both.
MenuButtonBase& MainMenuWindow::AddButton(WindowInfo info) {
    const int index = int(availableWindows.size());
    availableWindows.push_back(std::move(info));
    menuButtons.push_back(&CreateButton(index));
    InitButton(index);
    FitDock();
    return *menuButtons.back();
}

// Of two entries marked First, the one made later ends up in front. The mark of entry 0 has no
// effect in InitButtons, which gives it the original button.
MenuButtonBase& MainMenuWindow::CreateButton(int index) {
    MenuButtonBase& button = *Instantiate(*originalsMenuButton, originalsMenuButton->GetTransform().Parent());
    if (availableWindows[index].siblingIndex == SiblingIndex::First) button.GetTransform().SetAsFirstSibling();
    if (availableWindows[index].siblingIndex == SiblingIndex::Last) button.GetTransform().SetAsLastSibling();
    button.ResetState();
    return button;
}

void MainMenuWindow::InitButton(int index) {
    const WindowInfo& info = availableWindows[index];
    MenuButtonBase& button = *menuButtons[index];
    // Binds the index, not the entry: AddButton can make the vector move its entries, which would
    // leave a reference dangling.
    button.Init(info, WhileAlive(*this, [index](MainMenuWindow& menu) { menu.OpenWindow(index); }));
    button.SetName(info.name.TextKey());
    // The button is hidden but stays in the list, so that later indices still match.
    if (!info.window) return button.SetActive(false);

    auto* window = dynamic_cast<NavigableWindow*>(info.window.Get());
    if (!window) return;
    window->SetAssotiatedButton(&button);
    // Remembered for Refresh, which resets the button once the window has become available. The
    // next test reads the new value, as info refers to this same entry.
    availableWindows[index].RequireToRecheck = !window->IsAvailable();
    // A window that opens with a level has told its button already.
    if (info.RequireToRecheck && !dynamic_cast<IComingSoon*>(window)) button.ApplyUnavailableWindowState();
}

void MainMenuWindow::FitDock() const {
    Transform& dock = *originalsMenuButton->GetTransform().Parent();
    const auto count =
        std::ranges::count_if(dock.Children(), [](const Transform* entry) { return entry->Owner().IsActiveSelf(); });
    dock.Owner().SetActive(count > 0);
    // Up to six buttons keep full size, since the divisor is at least 6.25. Eight give 6.25 / 8, a
    // scale of about 0.78. Every active child of the dock counts, not just those in menuButtons.
    constexpr float RoomInButtons = 6.25f;  // developers have one more
    const float scale = RoomInButtons / std::max(float(count), RoomInButtons);
    dock.SetLocalScale({scale, scale, 1});
}

void MainMenuWindow::OpenWindow(int index) {
    const int count = int(availableWindows.size());
    if (count == 0) return;
    // Wraps in both directions. With 5 entries, 7 becomes 2, and -1 becomes (-1 + 5) % 5 = 4; the
    // added count is needed because % keeps the sign in C++.
    index = (index % count + count) % count;
    WindowInfo& info = availableWindows[index];
    if (!info.window) return;

    // Has to be asked before InScene, which replaces the template in the entry.
    const bool isNew = info.window->Owner().IsTemplate();
    auto* window = dynamic_cast<NavigableWindow*>(&InScene(info.window));
    Log_EventClick(info.name.TextKey(), {{"alert", menuButtons[index]->IsAlert()}});
    if (!window) return;
    // InitButton told the template about its button; the new copy is told here.
    if (isNew) window->SetAssotiatedButton(menuButtons[index]);
    Open(*window);
}

// ---- Other windows

bool MainMenuWindow::ShowDailyBonusIfAvailable() {
    if (!mainObjectivesWindow || !mainObjectivesWindow->IsAvailable() || !DailyBonusSettings::IsAvailable())
        return false;
    mainObjectivesWindow->ShowDailyBonuses();
    return true;
}

// While a window exists it is returned, whichever offer is asked for. Another can be made after
// OnOfferWindowDestroy has cleared the pointer.
OfferWindow* MainMenuWindow::GetOfferWindow(const Offer& offer) {
    if (offerWindow) return offerWindow;
    offerWindow = OfferWindow::Create(OfferSettings::Current().GetWindowTemplate(offer), &WindowsParent());
    if (!offerWindow) return nullptr;
    // Just the first hiding refreshes the menu; later ones don't.
    AddToThis(Streams::From(offerWindow->Hided()).First().Subscribe([this](Unit) { Refresh(); }));
    AddToThis(offerWindow->onDestroy().Subscribe([this] { OnOfferWindowDestroy(); }));
    return offerWindow;
}

void MainMenuWindow::OnOfferWindowDestroy() {
    // Cleared before Refresh runs, so nothing called from there can reach the window that is being
    // destroyed.
    if (MenuButtonBase* button = std::exchange(offerWindow, nullptr)->AssotiatedButton()) button->SetActive(false);
    Refresh();
}

void MainMenuWindow::OpenSettings() {
    Log_EventClick("Settings");
    if (settingsWindow) InScene(settingsWindow).Show();
}

void MainMenuWindow::OpenPlayerInfosWindow() {
    if (playerInfoWindow) InScene(playerInfoWindow).Show();
}

// A new timeline is made for each opening and destroyed when it hides. Its subscriptions are
// therefore added to the timeline and not to the menu, where they would pile up with every visit
// to it.
void MainMenuWindow::OpenTyreTimeline() {
    Log_EventClick("TimelineWindow", {{"alert", xpBar->IsAlert()}});
    auto* timeline = LoadAndCreate<TimelineWindow>(WindowsParent());
    if (!timeline) return;
    timeline->AddToThis(timeline->OnAnyRewardGained().Subscribe(WhileAlive(*this, &MainMenuWindow::Refresh)));
    timeline->AddToThis(timeline->Hided().Subscribe([timeline] { timeline->CloseAndDestroy(); }));
    timeline->Show();
}

void MainMenuWindow::ShowDialog(const std::string& message) {
    InScene(dialogWindow).InitAndShow(message);
}

void MainMenuWindow::ActualizeTyresInfo() {
    xpBar->Refresh();
}

void MainMenuWindow::Refresh() {
    Console::Log("refresh main window");
    ActualizeTyresInfo();
    // Bounded by the buttons, not the entries: before InitButtons the entries are there already,
    // but no button is.
    for (std::size_t i = 0; i < menuButtons.size(); ++i) {
        auto* window = dynamic_cast<NavigableWindow*>(availableWindows[i].window.Get());
        if (!window) continue;
        // A level's reward may have opened it.
        if (availableWindows[i].RequireToRecheck && window->IsAvailable()) {
            availableWindows[i].RequireToRecheck = false;
            menuButtons[i]->ResetState();
        }
        window->Refresh();
    }
    if (wheelOfFortuneWindow) wheelOfFortuneWindow->Refresh();
    if (ratingPresenter) ratingPresenter->Refresh();
    // After the loop and the refreshes above, which may change which buttons are active.
    FitDock();
    garagePresenter->Refresh();
    // A set holds each surprise once, so several refreshes in a row still queue a single box.
    if (AllowVisitCounting()) surprises.insert(Surprise::Box);
    ExpectPrizes();
}

void MainMenuWindow::OnShow() {
    MakeRoomForSettings(true);
    if (Tutorial::CurrentStep() != Tutorial::Step::Play || tutorialMessages.empty()) return;
    tutorialMessagesRoot->SetActive(true);
    TutorialMessage::ShowChain(tutorialMessages, tutorialBindings, [this](int index) {
        // Passes over all but the last message: of three, index 2 gives 3 < 3, which is false, and
        // the step is completed.
        if (index + 1 < int(tutorialMessages.size())) return;
        Tutorial::CompleteStep(Tutorial::Step::Play, true);
        tutorialMessagesRoot->SetActive(false);
        playSound.Play();
        OnPlayButtonClicked();
    });
}

void MainMenuWindow::OnHide() {
    MakeRoomForSettings(false);
}

// Moves the money bar aside while the menu is shown and back when it hides. With the button at x =
// -20 and 80 wide, the bar goes to -20 - (80 + 16) = -116, and returns to -20. Computed from the
// button each time, so repeated calls don't add up.
void MainMenuWindow::MakeRoomForSettings(bool isNeeded) const {
    constexpr float Gap = 16;  // units
    const RectTransform* button = settingsButton ? RectTransform::From(&settingsButton->GetTransform()) : nullptr;
    if (!moneyBar || !button || !settingsWindow) return;
    const float edge = button->AnchoredPosition().x - (isNeeded ? button->Width() + Gap : 0);
    moneyBar->SetAnchoredPosition({edge, moneyBar->AnchoredPosition().y});
}

// ---- Rewards

void MainMenuWindow::ShowWaitingRewards() {
    ExpectPrizes();
    if (!AllowVisitCounting()) return;
    surprises.insert(Surprise::Box);
    CheckUnshowedRewards();
    MissionRewards::ShowPaid();  // of a ride that was left before its results
    MissionController::TryGainRewardAndRecreateMission();
}

void MainMenuWindow::CheckUnshowedRewards() {
    const RewardBundlePointer bundle = ProfileUpdater::UpdateRewards();
    if (!bundle) return;
    // The rewards are forgotten when the bundle reports that it was shown, not when it is handed
    // over; subscribed first, so the report can't be missed.
    AddToThis(bundle->Shown().Subscribe([](IView<>*) { ProfileUpdater::ResetUnshowedRewards(); }));
    RewardShower::ShowReward({bundle, &WindowsParent()});
}

void MainMenuWindow::ShowRewards(const std::shared_ptr<IShowableReward>& reward, const std::string& source) {
    const RewardBundlePointer bundle = RewardBundle::FromRawReward(reward, RewardGainPolicy::OnProcessed);
    // Set before the bundle goes to the shower, which gets it complete.
    bundle->SetFirstRewardAsFacial().AssignSource(source);
    RewardShower::ShowReward({bundle, &WindowsParent()});
}

void MainMenuWindow::GainBox(const std::string& name) {
    const auto& kinds = WealthType::AllBoxes();
    // Compares with the display name, so the text must match exactly. An unknown name is logged
    // and gives nothing.
    const auto kind = std::ranges::find(kinds, name, [](const WealthType::Box* box) { return box->Name(); });
    if (kind == kinds.end()) return Console::Log("НЕТ ТАКОЙ КОРОБКИ");
    // Registered first, so that the box window finds it among the unopened ones.
    Money::RegisterBox(**kind);
    WealthBoxWindow::ShowIfHasUnopened(&WindowsParent());
}

// ---- Into a ride

void MainMenuWindow::OnPlayButtonClicked() {
    if (Wealth::Total().GetFuel().IsEnoughToRide()) return Play();
    EVENT::SESSION::FUEL("not_enough").Log();
    ViewExtensions::Show(refuelWindow);
}

void MainMenuWindow::Play() {
    // A reward window that ends with the scene would hand over what nobody has seen.
    if (RewardShower::IsBusy()) return;
    Wealth::SaveTotal();  // with the car that was chosen
    // Set before the load starts, so the options are in place for the scene that comes up.
    GameMode::SetStartOptions(GameStartOptions::MainMenu);
    LoadingService::Load(Literals::SCENE::SURVIVAL.index, true);
}

}  // namespace Vrumble
