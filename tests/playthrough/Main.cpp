/*
 * Plays the part of the game that the command line names and saves its pictures in a folder. main
 * deals with --tours and the help first, then asks whether the game server answers, sets the
 * system's language and makes the one Player that is handed to each part. Without a part, the nine
 * that the help lists run one after the other on that Player, so each inherits what the last one
 * left. The exit code is 0 for success, 1 for errors or a silent server and 2 for a wrong call.
 */
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <string>
#include <string_view>
#include <thread>
#include <utility>

#include "Player.h"
#include "Script.h"
#include "Tour.h"
#include "Widgets.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "core/commands/GlobalCommands.h"
#include "core/graphics/RideCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Console.h"
#include "engine/platform/Http.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"
#include "scoring/missions/MissionController.h"
#include "scoring/tutorial/Tutorial.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "vehicles/view/WheeledVehicleView.h"

using namespace Engine;

namespace {

// Ends with a colon, as main prints ScriptHelp straight after it.
constexpr const char* Help =
    "playthrough FOLDER [start|ride|pursuit|world|props|wrecking|cars|city|ui]\n"
    "    plays the game, or a part of it, and saves its pictures there\n"
    "playthrough FOLDER TOUR\n"
    "    plays one of the tours that `playthrough --tours` lists\n"
    "playthrough FOLDER script\n"
    "    plays what it reads, line by line:\n";

// Each line goes on from where the last one stopped and ends with a picture.

void PlayStart(Player& player) {
    player.SetConnected(false).Wait(2).Picture("loading").Wait(5).Picture("no-connection");
    player.SetConnected(true).Tap(0.5f, 0.42f).Wait(4).Picture("first-ride");  // "Try again"
    // The same again in Russian, except that Escape takes the place of the tap on the button.
    player.SetConnected(false).SetLanguage(SystemLanguage::Russian).SwitchTo(1).Wait(2).Picture("loading-ru");
    player.Wait(5).Picture("no-connection-ru").SetConnected(true).Press(Key::Escape).Wait(4).Picture("menu-ru");
    // The parts that follow may share this player, and PlayRide looks for its buttons by their
    // English texts.
    player.SetLanguage(SystemLanguage::English);
}

/// A new player's first ride, from the start of the program.
void LearnToSteer(Player& player) {
    // Tap takes shares of the screen and not pixels: 0.5 is the middle, whatever the size of the
    // screen.
    player.SetConnected(true).Wait(6).Picture("lesson-waiting").Tap(0.5f, 0.16f).Wait(1).Picture("lesson");
    player.Hold(Key::Right, 0.3).Hold(Key::Left, 0.6).Hold(Key::Right, 0.5).Picture("lesson-right");
    player.Hold(Key::Right, 0.25)
        .Wait(0.1)
        .Picture("lesson-praise")
        .Hold(Key::Left, 0.5)
        .Wait(0.2)
        .Picture("lesson-over");
    // Each round lasts about 2.9 seconds, 2.5 of waiting and 0.4 of steering, and ends with a
    // picture.
    for (const char* name : {"lesson-police-1", "lesson-police-2", "lesson-police-3", "lesson-police-4"})
        player.Wait(2.5).Hold(Key::Left, 0.4).Picture(name);
}

const Tour lessonTour("lesson", LearnToSteer);

/// From Go to the results, and again.
void PlayRide(Player& player) {
    Vrumble::Tutorial::Flags::Show::SetWeaponTip(false);  // it would stop whichever ride meets a crate
    Vrumble::Tutorial::Flags::Show::SetPowerupTip(false);
    player.SetConnected(true).SwitchTo(2).Wait(1).Press(Key::Escape).Wait(5).Picture("ride-waiting");
    player.Tap(0.5f, 0.16f).Wait(2).Picture("ride-go");
    player.Hold(Key::Right, 0.4).Wait(3).Picture("ride-driving").Hold(Key::Left, 0.4).Wait(4).Picture("ride-further");
    player.Wreck().Wait(0.4).Picture("ride-wrecked").Wait(3).Picture("ride-results");
    // Set between the rides: the first one runs with the tutorial step as it was, and those after
    // it as the rides of somebody who has finished the tutorial.
    Vrumble::Profile::SetTutorialStep(int(Vrumble::TutorialSystem::TutorialStep::End));
    player.TapButton("Again").Wait(6).Picture("ride-again");
    player.TapButton("Go").Wait(3).Wreck().Wait(1.6).Picture("ride-revived");
    // Comes before the wreck, so that the mission is already done when the results appear.
    Vrumble::MissionController::SkipMission();
    player.Wreck().Wait(4).Picture("ride-mission-done");
}

/// A ride in pictures, one every five seconds.
void PlayPursuit(Player& player) {
    player.SetConnected(true).SwitchTo(2).Wait(1).Press(Key::Escape).Wait(5).TapButton("Go");
    // Makes 24 pictures, pursuit-5 to pursuit-120, named by the seconds of roaming so far.
    for (int seconds = 5; seconds <= 120; seconds += 5) player.Roam(5).Picture("pursuit-" + std::to_string(seconds));
}

void ShowWorld(Player& player) {
    player.Show({"Look/Crossing", "Look/Chase", "Light/Day"}).Wait(3.2).Picture("crossing-day");
    player.Show({"Look/Crossing", "Look/Chase", "Light/Dusk"}).Wait(3.2).Picture("crossing-dusk");
    player.Show({"Look/Crossing", "Look/Chase", "Light/Rain", "Prefabs/Effects/Rain"})
        .Wait(3.2)
        .Picture("crossing-rain");
    // The cop is in place before the car sets off, 39 further along z: at 3, where the car starts
    // from -36. The picture follows 3.15 seconds after the start, 1.9 and 0.5 and 0.75.
    player.Show({"Look/TestDrive", "Light/Day"}).PlaceCop("Stag", {4, 0, 3}, 130);
    player.Drive("Juggernaut", {-2.75f, 0, -36}, 0).Wait(1.9).Hold(Key::Right, 0.5).Wait(0.75).Picture("drive");
    player.Show({"Look/Effects", "Light/Day"}).Wait(2).Picture("effects");
}

/// A car goes through one row after the other.
void WreckProps(Player& player) {
    Vrumble::GlobalCommands::ShakeCamera().SetExecutor([] {});  // this camera stands still
    player.Show({"Look/TestDrive", "Light/Day", "Look/Props"});
    // Looked up after Show, so that it is the camera of the scene that is on the screen now.
    Vrumble::RideCamera::SetCurrent(Scenes::FindFirst<Camera>());
    player.Wait(1).Picture("props");
    // Only x changes, as each row has its own lane along z. Show isn't called again in between, so
    // a later picture can contain what an earlier run knocked over.
    for (const auto& [x, name] : {std::pair(-7.0f, "street"), {0.0f, "garden"}, {7.0f, "works"}, {3.5f, "money"}})
        player.Drive("Juggernaut", {x, 0, -30}, 0).Wait(2.6).Picture(std::string("props-wrecked-") + name);
}

/// One prop after the other in five moments, from just before the blow until all lies still.
void ShowWrecking(Player& player) {
    // Repeated from WreckProps because this part can also be played alone.
    Vrumble::GlobalCommands::ShakeCamera().SetExecutor([] {});
    for (const std::string prop :
         {"Billboard",  "Lamppost", "Bin",          "Fence",      "Hydrant",      "CafeTable",
          "Scaffold",   "BusStop",  "Barrel",       "FruitStall", "Tree",         "PhoneBox",
          "Bench",      "PostBox",  "TrafficLight", "RoadSign",   "ParkingMeter", "SodaMachine",
          "HotDogCart", "Barrier",  "Planter",      "Hedge",      "Gnome",        "GiantDoughnut"}) {
        const std::string path = "Prefabs/Props/" + prop;
        player.Show({"Look/TestDrive", "Light/Day", path});
        // Found and set up again for each prop, since each has a Show of its own.
        auto* camera = Scenes::FindFirst<Camera>();
        camera->SetOrthographicSize(5);
        // Steps back by 60 along the line of sight from the point (0.5, 1, 2), which keeps that
        // point in the middle of the picture. With an orthographic camera the distance doesn't
        // change the scale; the size set above does.
        camera->GetTransform().SetPosition(Vector3(0.5f, 1, 2) - camera->GetTransform().Forward() * 60);
        Vrumble::RideCamera::SetCurrent(camera);
        player.Drive("Juggernaut", {0.4f, 0, -14}, 0).Wait(1);
        // The number in the name is the wait before that picture in hundredths, not the time since
        // the start: 10, 12, 16, 35 and 120. The waits add up, so the last picture comes 1.93
        // seconds after the first wait begins.
        for (const double wait : {0.1, 0.12, 0.16, 0.35, 1.2})
            player.Wait(wait).Picture("wrecking-" + prop + "-" + std::to_string(static_cast<int>(wait * 100)));
    }
}

/// How cars slide, and what is left of them.
void ShowCars(Player& player) {
    player.Show({"Look/TestDrive", "Light/Day"}).Drive("Juggernaut", {-2.75f, 0, -36}, 0).Wait(1.4);
    player.Hold(Key::Right, 0.45).Hold(Key::Left, 0.9).Picture("drift");
    for (const auto& [car, name] : {std::pair("Juggernaut", "wreck-"), {"Stag", "wreck-antlers-"}}) {
        // Close-up 0 shows the car whole, just before the wreck; the loop below continues with 1
        // to 6.
        player.Show({"Look/TestDrive", "Light/Day"})
            .Drive(car, {-2.75f, 0, -36}, 0)
            .Wait(1)
            .CloseUp(name + std::string("0"))
            .Wreck();
        int shot = 1;
        // The pauses add up: the shots come 0.05, 0.25, 0.6, 1.2, 3.7 and 6.7 seconds after the
        // wreck, close together at first, while the most is moving.
        for (const double pause : {0.05, 0.2, 0.35, 0.6, 2.5, 3.0})
            player.Wait(pause).CloseUp(name + std::to_string(shot++));
    }
    player.Show({"Look/TestDrive", "Light/Day"}).Drive("Loverboy", {-2.75f, 0, -26}, 0).Wait(0.8);
    // The cast is to a reference, so a view of another type throws std::bad_cast, which main
    // reports, instead of giving a null pointer.
    auto& view = dynamic_cast<Vrumble::WheeledVehicleView&>(*Vrumble::VehicleRegistry::CurrentPlayer()->View());
    view.SetColorSkid({1, 0.44f, 0.65f}, 5);
    player.Wait(0.3).Hold(Key::Right, 0.3).Hold(Key::Left, 0.6).Wait(0.3).Picture("paint");
    player.Show({"Look/TestDrive", "Light/Day"}).PlaceCop("Loo", {-3.4f, 0, -22}, 80);
    player.Drive("Mamba", {-2.75f, 0, -36}, 0).Wait(1.1).CloseUp("hit-0").Wait(0.05).CloseUp("hit-1");
    player.Show({"Look/TestDrive", "Light/Day"}).Drive("Mamba", {-2.75f, 0, -40}, 0).Wait(0.5).CloseUp("hurt-0");
    // Three blows to the same car, each with a close-up 0.4 seconds later, to be compared with
    // hurt-0 from before the first.
    for (const char* name : {"hurt-1", "hurt-2", "hurt-3"}) player.Hurt(0.3f).Wait(0.4).CloseUp(name).Wait(0.2);
}

/// Through each location in each weather.
void TourCity(Player& player) {
    // Three locations in three weathers with four pictures each make 36, named like
    // Downtown-Day-1.
    for (const std::string location : {"Downtown", "Suburb", "Arena"}) {
        for (const std::string weather : {"Day", "Dusk", "Rain"}) {
            const std::string name = location + "-" + weather + "-";
            player.Tour("Juggernaut", location, weather);
            for (int picture = 1; picture <= 4; ++picture) player.Wait(3.5).Picture(name + std::to_string(picture));
        }
    }
    player.Show({"Prefabs/Arena/Arena", "Light/Day", "Prefabs/Ride/Camera"});
    // The jump has its own start at the edge of the arena, with the car turned by 90 degrees.
    player.Drive("Juggernaut", {-26, 0, 0}, 90).Wait(1.9).Picture("Arena-jump");
}

/// Shows the UI on phones of all shapes, in both languages.
void ShowUi(Player& player) {
    const struct {
        const char* name;
        int width, height;
    } screens[] = {{"16-9", 1280, 720}, {"20-9", 1600, 720}, {"4-3", 1280, 960}};
    for (const auto& [language, code] : {std::pair(SystemLanguage::English, "en"), {SystemLanguage::Russian, "ru"}}) {
        // Nine pictures for each of the six pairs of language and shape, 54 in all, with endings
        // like -en-16-9.
        for (const auto& [shape, width, height] : screens) {
            const std::string ending = std::string("-") + code + "-" + shape;
            // Language and size are set before Show, so that the UI is created with them.
            player.SetLanguage(language).SetScreen(width, height);
            player.Show({"Prefabs/UI/Gallery"}).Wait(0.1).Picture("controls" + ending);
            player.Show({"Prefabs/UI/Widgets"});
            FillWidgets();
            player.Wait(0.4).Picture("widgets" + ending);
            player.Show({"Look/Garage", "Light/Day", "Prefabs/UI/MenuExample"});
            // The menu, the list and the dialog open one after another over the same scene, so
            // their order matters. The mission card, the help and the pause each get a new
            // crossing instead.
            OpenMenu();
            player.Wait(0.4).Picture("main-menu" + ending);
            OpenRating();
            player.Wait(0.4).Picture("list" + ending);
            AskQuestion();
            player.Wait(0.4).Picture("dialog" + ending);
            player.Show({"Look/Crossing", "Look/Chase", "Light/Day"});
            ShowMissionCard();
            player.Wait(0.4).Picture("mission" + ending);
            player.Show({"Look/Crossing", "Look/Chase", "Light/Day"});
            ShowHelp();
            player.Wait(0.4).Picture("help" + ending);
            player.Show({"Look/Crossing", "Look/Chase", "Light/Day"});
            PauseRide();
            player.Wait(0.4).Picture("pause" + ending);
            // There is no Show before this, because the question is asked over the pause that is
            // already open.
            AskToLeave();
            player.Wait(0.4).Picture("pause-leave" + ending);
        }
    }
    player.SetScreen(1280, 720);
}

/// Whether the game server answers, without which the game stays on its loading screen.
bool HasServer() {
    const std::string address = PrivateSettings::Get("ServerAddress").Reveal();
    // Takes what lies between the double slash and the next slash. With the pair at 2 and 3 and
    // the next one at 7, that is 3 characters from position 4. If no slash follows, the length is
    // larger than what remains and substr stops at the end of the address.
    const std::size_t host = address.find("//") + 2;
    const auto test = Http::TestConnection(address.substr(host, address.find('/', host) - host), 5);
    while (!test->IsDone()) {
        // There is no Player yet to run the frames, so the input phase is raised by hand until the
        // test is done. The short sleep keeps the loop from taking up a processor core.
        Frame::At(Phase::Input).Raise();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return test->Result() == HttpResult::Success;
}

}  // namespace

int main(int count, char** arguments) {
    // A call without arguments counts as "-", which leads to the help and exit code 2.
    const std::string_view first = count > 1 ? arguments[1] : "-";
    if (first == "--tours") {
        for (const auto& [name, play] : Tour::All()) std::puts(name.c_str());
        return 0;
    }
    // A folder can't begin with a dash here. Help that was asked for goes to the standard output
    // with code 0; otherwise it goes to the error output with code 2.
    if (first.starts_with("-")) {
        const bool isAsked = first == "--help";
        std::fprintf(isAsked ? stdout : stderr, "%s%s", Help, ScriptHelp);
        return isAsked ? 0 : 2;
    }
    try {
        // The comma drops what fputs returns and leaves 1 as the exit code.
        if (!HasServer()) return std::fputs("There is no game server. Start vrumble-server first.\n", stderr), 1;
        const std::string_view part = count > 2 ? arguments[2] : "";
        // Some texts follow the system's language, not the game's.
        ::unsetenv("LANGUAGE");
        ::setenv("LANG", part.ends_with("-ru") ? "ru_RU.UTF-8" : "en_GB.UTF-8", 1);
        // Made after the variables are set, so that what it starts finds them in place. A part
        // such as comic-ru gets the Russian locale by its ending.
        Player player(arguments[1]);
        if (part.empty() || part == "start") PlayStart(player);
        if (part.empty() || part == "ride") PlayRide(player);
        if (part.empty() || part == "pursuit") PlayPursuit(player);
        if (part.empty() || part == "world") ShowWorld(player);
        if (part.empty() || part == "props") WreckProps(player);
        if (part.empty() || part == "wrecking") ShowWrecking(player);
        if (part.empty() || part == "cars") ShowCars(player);
        if (part.empty() || part == "city") TourCity(player);
        if (part.empty() || part == "ui") ShowUi(player);
        // Tours are found by their names, so a new one needs no line of its own here.
        if (const auto tour = Tour::All().find(std::string(part)); tour != Tour::All().end()) tour->second(player);
        if (part == "script") PlayScript(player, std::cin);
        const int failures = player.Finish();
        if (failures > 0) std::printf("%d errors\n", failures);
        // Returns whether there were errors and not how many: an exit code keeps just eight bits
        // on Linux, so 256 errors would look like 0.
        return failures > 0;
    } catch (...) {
        // What the tours throw ends up here, for example a broken expectation of the first game.
        // It is printed, and Finish is skipped.
        Engine::Console::Exception(std::current_exception());
        return 1;
    }
}
