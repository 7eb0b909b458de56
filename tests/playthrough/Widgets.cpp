/*
 * Fills the interface with made-up but plausible content, so that it can be looked at without a
 * played game. Find reaches widgets by object name in the active scene, and the Fill functions
 * give them values. The functions for the menu build on each other: OpenMenu makes the pages and
 * buttons that OpenRating and AskQuestion then look up. ShowMissionCard and PauseRide put a
 * prepared mission into the MissionController and open their window on a fresh canvas.
 */
#include "Widgets.h"

#include <string_view>

#include "core/base/WhileAlive.h"
#include "core/localization/LocalizableString.h"
#include "core/settings/Settings.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/wallet/Money.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "scoring/missions/MissionController.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/bars/CircleIndexIndicator.h"
#include "ui/framework/bars/ImageProgressbar.h"
#include "ui/framework/bars/ItemsProgressbar.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/bars/SegmentedProgressbar.h"
#include "ui/framework/buttons/MenuButton.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/missions/MissionWindow.h"
#include "ui/ride/pause/PauseMenu.h"

using namespace Vrumble;

namespace {

/// The widget of that kind on or below the first object of that name.
template <class T>
T& Find(std::string_view name) {
    // An object of the right name without such a widget doesn't end the search, so a label and a
    // bar may share a name. The order of the roots and their children decides between several that
    // fit.
    for (const SceneObject* root : Scenes::Active()->Roots())
        for (const Transform* place : root->GetAllInChildren<Transform>())
            if (place->Name() == name)
                if (T* found = place->Owner().GetInChildren<T>(true)) return *found;
    // Callers get a reference and needn't test it, as a misspelt or absent name ends here.
    throw ArgumentError("there is no widget " + std::string(name));
}

// The maximum goes in first, so that the value arrives when its own scale is already in place.
void Set(Progressbar& bar, float value, float max) {
    bar.SetMaxValue(max);
    bar.SetValue(value);
}

std::string OutOf(float value, const char* max) {
    return ToText(value, "N0") + " / " + max;
}

/// A page of the menu as a window.
struct Page : NavigableWindow {
    REFLECT_CLASS(Page, BASES(NavigableWindow))
    OverlayOptions GetOverlayOptions() const override { return options; }
    OverlayOptions options = OverlayOptions::None;
};

// The canvas must already be in the scene under that name. The page is added to the same object,
// so that Find<Page> later finds it by the canvas's name.
Page& MakePage(std::string_view name, OverlayOptions options) {
    auto* page = Find<Canvas>(name).Owner().Add<Page>();
    page->options = options;
    return *page;
}

void FillWallet() {
    const std::pair<WealthType::Money&, int> wallet[] = {
        {WealthType::Money::Bucks, 18240}, {WealthType::Money::Gold, 320}, {WealthType::Money::Bolts, 46}};
    // Put gets the difference to what is already there, so filling twice doesn't double the
    // wallet. With 18000 bucks in it 240 are added, and with 20000 the amount is -1760.
    for (const auto& [type, amount] : wallet) Money::Put(type, amount - Money::Get(type));
}

// Adds one row for each name below "Rows". Rows already there stay, so a second call would list
// everybody twice.
void FillRating() {
    const auto* source = Assets::Load<SceneObject>("Prefabs/UI/Kit/ListRow");
    const char* names[] = {"Nail Bunny", "Crankshaft",  "Miss Piston", "Axle Rose",      "Big Gasket",  "Dent Vader",
                           "Uncle Bolt", "Granny Gear", "Clutch",      "Oil Tanker",     "Lady Bumper", "Rust Bucket",
                           "Hubcap Joe", "Sparky",      "Flat Tyre",   "Baron von Brake"};
    int place = 0;
    for (const char* name : names) {
        const SceneObject& row = *Instantiate(*source, &Find<RectTransform>("Rows"));
        const std::vector<Text*> texts = row.GetAllInChildren<Text>();
        // Counts up before use, so the places start at 1 and the lines below see the new number.
        texts[0]->SetText(std::to_string(++place));
        texts[1]->SetText(name);
        // Falls evenly with the place: 45233 for the first and 578 for the sixteenth. A
        // seventeenth name would get a negative score.
        texts[2]->SetText(ToText(48210 - 2977 * place, "N0"));
        // Only the first three get a medal's colour, with dark figures on it. This also keeps the
        // index into Medals within its three entries.
        if (place > 3) continue;
        constexpr Color Medals[] = {{1, 0.776f, 0.161f}, {0.863f, 0.867f, 0.933f}, {0.91f, 0.576f, 0.353f}};
        row.GetTransform().Find("Cell")->Get<Panel>()->SetColor(Medals[place - 1]);
        texts[0]->SetColor({0.169f, 0.137f, 0.278f});
    }
}

RectTransform& MakeCanvas() {
    RectTransform* canvas = RectTransform::Create("Canvas");
    canvas->Owner().Add<Canvas>();
    return *canvas;
}

void MakeMission() {
    using namespace ScoreSystem;
    // A reference to the current mission's own list, so the assignment below changes the mission
    // that the windows show.
    std::vector<Quest>& quests = MissionController::CurrentMission().Quests;
    quests = {Quest(ScoreType::FromName("kill.cop_car"), 12), Quest(ScoreType::FromName("vrumble.hydrant"), 5),
              Quest(ScoreType::FromName("Survive"), 120)};
    // Shows three states side by side: 8 of 12 is under way, 5 of 5 is complete, and the third
    // quest has no progress yet.
    quests[0].Increase(8);
    quests[1].Increase(5);
    quests[2].OneGameOnly = true;
}

}  // namespace

void FillWidgets() {
    FillWallet();
    Find<TabButton>("Daily").SetSelected(true);
    Find<TabButton>("Mine").SetSelected(true);

    Set(Find<Progressbar>("Points"), 62, 100);
    Set(Find<Progressbar>("Danger"), 30, 100);
    Set(Find<SegmentedProgressbar>("Hull"), 5, 8);
    Set(Find<SegmentedProgressbar>("Police"), 2, 4);
    Set(Find<SegmentedProgressbar>("Player"), 3, 4);
    // The text's format is set before the value, so that the bar has it when the value comes.
    Find<ProgressbarWithText>("Level").SetInfoGetter([](float value) { return OutOf(value, "10,000"); });
    Set(Find<ProgressbarWithText>("Level"), 8240, 10000);
    Set(Find<ProgressbarWithText>("Quest"), 5, 10);
    Find<ProgressbarWithText>("Blueprints").SetInfoGetter([](float value) { return OutOf(value, "20"); });
    Set(Find<ProgressbarWithText>("Blueprints"), 15, 20);
    Find<ItemsProgressbar<>>("Stars").SetValue(3);
    Find<CircleIndexIndicator>("Dots").SetCount(4);
    Find<ImageProgressbar>("Reloading").SetValue(0.6f);

    Find<Progressbar>("Rest").SetFraction(0.6f);

    // A little less than 12 hours, so the clock starts at 11 hours, 59 minutes and 59 seconds.
    Find<UI::TimerView>("Sale ends").Init(TimeSpan::FromHours(11.9999), {});
    const MoneyPrice price(&WealthType::Money::Gold, 60);
    for (const char* name : {"Upgrade now", "Too dear", "Great box", "Medium box"})
        Find<PriceIcon>(name).ShowInfo(&price);
}

// Needs the canvases "Menu" and "List" in the active scene, and is meant to run once, because it
// adds pages, buttons and rows.
void OpenMenu() {
    FillWallet();
    Find<TabButton>("Mine").SetSelected(true);
    Find<ProgressbarWithText>("Points").SetInfoGetter([](float value) { return OutOf(value, "10,000"); });
    Set(Find<ProgressbarWithText>("Points"), 8240, 10000);
    Find<ProgressbarWithText>("Fuel").SetInfoGetter([](float value) { return OutOf(value, "25"); });
    Set(Find<ProgressbarWithText>("Fuel"), 20, 25);
    for (const char* offer : {"Sale", "New"}) Find<UI::TimerView>(offer).Init(TimeSpan::FromHours(2.2435), {});

    Page& menu = MakePage("Menu", OverlayOptions::None);
    Page& list = MakePage("List", OverlayOptions::All);
    const auto* source = Assets::Load<SceneObject>("Prefabs/UI/Kit/MenuButton")->Get<MenuButton>();
    // Each name serves as the button's object name, as the sign to load and, in lower case, as the
    // key of its title: "Shop" gives "menu.shop". Only "Machines" has a sign of another name,
    // "Machine".
    for (const char* name : {"Shop", "Missions", "Rating", "League", "Machines", "Wheel"}) {
        auto* button = Instantiate(*source, &Find<RectTransform>("Dock"));
        const LocalizableString title("menu." + ToLower(name));
        // All six buttons open the same page, the list. The action is bound to that page through
        // WhileAlive.
        button->Init(
            title,
            Assets::Load<Sprite>("UI/Signs/" + std::string(name == std::string_view("Machines") ? "Machine" : name)),
            WhileAlive(list, [](Page& page) { page.Show(); }));
        // The copies get their own names here, and the lookups of "Missions" and "Wheel" below and
        // of "Rating" in OpenRating depend on them.
        button->Owner().SetName(name);
    }
    Find<MenuButton>("Missions").SetAlert(true);
    ComingSoonOptions soon;
    soon.SetInfoText(DemiLocalizableString("coming_soon", true));
    Find<MenuButton>("Wheel").SetComingSoon(&soon);
    // The menu becomes the main page before it is shown, and the list stays closed until one of
    // the buttons is clicked.
    menu.SetAsMain();
    menu.Show();
    FillRating();
    Find<TabButton>("World").SetSelected(true);
    Set(Find<SegmentedProgressbar>("Steps"), 2, 5);
}

// Goes through the button's own click, so it tries the same way that a player takes. OpenMenu must
// have run, as it makes that button.
void OpenRating() {
    Find<Button>("Rating").Click();
}

void AskQuestion() {
    // The list page is both the one that asks and the place where the dialog is put, so this too
    // needs OpenMenu first.
    Find<Page>("List").CreateOkDialog(Find<Page>("List").GetTransform(), LocalizableString("ride.leave"));
}

void ShowMissionCard() {
    // The quests must be in place before the window reads them from the mission.
    MakeMission();
    auto* window = Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/MissionWindow"), &MakeCanvas());
    window->Get<MissionWindow>()->DisplayMission(MissionController::CurrentMission());
}

void ShowHelp() {
    RectTransform& canvas = MakeCanvas();
    // Both hints share one canvas, and the canvas inside each is switched on by hand, as no ride
    // is there to do it.
    for (const char* help : {"Prefabs/Ride/Evacuation", "Prefabs/Ride/FrontalAlert"})
        Instantiate(*Assets::Load<SceneObject>(help), &canvas)->GetInChildren<Canvas>()->SetEnabled(true);
}

void PauseRide() {
    // Comes before the pause menu is made, so that the menu finds a mission with quests.
    MakeMission();
    Settings::SetAllowCollisionAler(false);
    SimpleWindow::LoadAndCreate<PauseMenu>(MakeCanvas())->SetPause();
}

void AskToLeave() {
    // Needs a button "Home" in the active scene, and throws if there is none.
    Find<Button>("Home").Click();
}
