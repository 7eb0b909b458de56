/*
 * Runs the game frame by frame on a clock of its own and acts as the person in front of it.
 * Methods queue input or change the surroundings, and most return the player so that calls can be
 * chained; the game reacts only when RunFrame is reached, through Wait or a method that waits. A
 * missing button or an empty picture is counted and the tour goes on, while wrong names and a
 * missing car throw. Finish adds that count to the game's own failures.
 */
#include "Player.h"

#include <cstdint>
#include <cstdio>
#include <thread>

#include "../Thumbs.h"
#include "NumberFromEnvironment.h"
#include "Proofreader.h"
#include "Samples.h"
#include "Sight.h"
#include "StreetDriver.h"
#include "WorkedTime.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/loading/LoadingService.h"
#include "app/performance/Performancer.h"
#include "app/profile/Profile.h"
#include "carlogic/Rider.h"
#include "core/settings/Settings.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Display.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/time/DateTime.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleConfigurator.h"
#include "vehicles/driving/TouchInput.h"
#include "vehicles/registry/VehicleMessages.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/locations/Location.h"
#include "world/map/MapGenerator.h"
#include "world/weather/Weather.h"
#include "world/weather/WeatherDispatcher.h"

using namespace Engine;

namespace {

constexpr double FrameSeconds = 1.0 / 60;

ManualClock& PlayClock() {
    // Static, because Prepare hands its address to Clock::SetCurrent and it has to outlive that
    // call.
    static FirstUse<ManualClock> clock;
    return clock;
}

/// Before the game starts. Returns its argument.
std::filesystem::path Prepare(std::filesystem::path folder) {
    // Deletes all that is in the folder, so it must be one that belongs to the test runs. The game
    // then starts without saved data.
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    Files::SetDataFolder(folder / "data");
    Files::SetSettingsFolder(folder / "settings");
    AddSamples();
    Clock::SetCurrent(&PlayClock());
    // The same seed gives the game the same shared random numbers. Tour replaces it with a fixed
    // one.
    Random::Shared() = Random(std::uint64_t(NumberFromEnvironment("PLAY_SEED", 1)));
    Vrumble::Performancer::Hold(true);
    Painter::SetDrawsOnDemand(true);
    return folder;
}

// Never returns without a car. Callers who can't be sure of one ask CarExtensions::IsInGame before
// they call Wreck.
Vrumble::VehicleController& PlayersCar() {
    Vrumble::VehicleController* car = Vrumble::VehicleRegistry::CurrentPlayer();
    if (!car) throw ArgumentError("the player has no car here");
    return *car;
}

Vrumble::VehicleController& MakeCar(const std::string& modelName, Vector3 position, float heading) {
    const Placement place(position, Quaternion::Euler(0, heading, 0));
    return Vrumble::VehicleCatalogue::GetVehicleAsset(modelName).CreateVehicle({.place = place});
}

}  // namespace

Player::Player(std::filesystem::path folder) : folder(Prepare(std::move(folder))) {
    // The server leaves a test alone that is over: the first ride teaches steering, not the tutorial's course.
    Vrumble::ABSeparator::SetGroup(Vrumble::ABTestNames::ab_005_tutorial, Vrumble::AbGroup());
    SetScreen(NumberFromEnvironment("PLAY_WIDTH", Display::Width()),
              NumberFromEnvironment("PLAY_HEIGHT", Display::Height()));
}

void Player::RunFrame() {
    // The server answers in real time, and the game would give up on it long before.
    if (Http::IsBusy()) std::this_thread::sleep_for(std::chrono::duration<double>(FrameSeconds));
    // The clock moves before the game runs, so the frame already sees its new time. The start of
    // work is taken after the sleep above, which keeps waiting for the server out of the measured
    // time.
    PlayClock().Advance(FrameSeconds);
    frameStart = WorkedTime();
    game.RunFrame(FrameSeconds);
}

Player& Player::Wait(double seconds) {
    // Rounds to the nearest whole frame: 0.5 seconds are 30 frames, 0.02 are one, and 0.005 are
    // none.
    for (int frame = 0; frame < static_cast<int>(seconds / FrameSeconds + 0.5); ++frame) RunFrame();
    return *this;
}

Player& Player::Idle(double seconds) {
    // Lets time pass cheaply, with one frame for each second: the clock jumps by 59/60 and
    // RunFrame adds the rest. The game is still told that the frame lasted 1/60, so only what
    // reads the clock sees the whole second. Parts of a second round up, so 1.5 takes two frames.
    for (int second = 0; second < seconds; ++second) {
        PlayClock().Advance(1 - FrameSeconds);
        RunFrame();
    }
    return *this;
}

// Takes shares of the screen, not pixels, so that a tour works at different sizes: at 1280 by 720,
// 0.5 and 0.6 mean 640 and 432.
Player& Player::Tap(float x, float y) {
    InputQueue::Tap({x * static_cast<float>(Display::Width()), y * static_cast<float>(Display::Height())});
    return Wait(2 * FrameSeconds);
}

Player& Player::TapButton(std::string_view name) {
    if (const auto place = Vrumble::Sight::Await(std::string(name), [this] { RunFrame(); })) {
        InputQueue::Tap(*place);
        return Wait(2 * FrameSeconds);
    }
    // Lists the buttons that could have been pressed, then lets the tour go on. Finish reports the
    // miss.
    std::printf("no finger reaches a button %s; there are", std::string(name).c_str());
    for (const Button* button : Scenes::FindAll<Button>())
        if (Vrumble::Sight::CanReach(*button))
            std::printf(" \"%s\" in \"%s\"", button->Name().c_str(), button->GetTransform().Parent()->Name().c_str());
    std::printf("\n");
    ++missing;
    return *this;
}

Player& Player::Press(Key key) {
    InputQueue::TapKey(key);
    return Wait(2 * FrameSeconds);
}

Player& Player::SetConnected(bool value) {
    // Doesn't touch the network: false sends the game's pings to a target on this machine, and
    // true empties the file again. The whole file is replaced both times.
    Files::Write(Files::SettingsFolder() / "private-settings.txt", value ? "" : "PingTargets = 127.0.0.1:1\n");
    return *this;
}

Player& Player::SetLanguage(SystemLanguage value) {
    Vrumble::Settings::SetLanguage(value);
    return *this;
}

Player& Player::MoveClock(double hours) {
    // Shifts only the UTC time and runs no frame, so the game can't react before the next wait.
    PlayClock().SetUtcTicks(PlayClock().UtcTicks() + TimeSpan::FromHours(hours).ticks);
    return *this;
}

Player& Player::SetScreen(int width, int height) {
    Display::SetSize(width, height);
    return *this;
}

Player& Player::SetFocus(bool value) {
    Application::FocusChanged().RaiseGuarded(value);
    // Keys and fingers that were down are let go, so that nothing stays pressed while the game is
    // in the background.
    if (!value) InputQueue::ReleaseAll();
    return *this;
}

Player& Player::SwitchTo(int scene) {
    Vrumble::LoadingService::Load(scene, true);
    return *this;
}

Player& Player::Show(std::initializer_list<std::string_view> templates) {
    // Starts from an empty scene. The templates are created in the order given, and an unknown one
    // throws after the old scenes are gone.
    Scenes::CloseAll();
    Scenes::Create("Show");
    for (const std::string_view path : templates) {
        const auto* source = Assets::Load<SceneObject>(path);
        if (!source) throw ArgumentError("there is no template " + std::string(path));
        Instantiate(*source);
    }
    return Wait(2 * FrameSeconds);
}

Player& Player::Drive(const std::string& modelName, Vector3 from, float heading) {
    Vrumble::VehicleController& car = MakeCar(modelName, from, heading);
    // The car is known as the player's before it gets a rider and is launched. Tour keeps the same
    // order, with a StreetDriver in place of the touches.
    Vrumble::VehicleRegistry::RegisterPlayer(&car);
    Vrumble::VehicleMessages::RegisterPlayer(car);
    Vrumble::RiderExtensions::CreateRider(car, Vrumble::TouchInput::GetInput);
    car.Launch();
    return *this;
}

Player& Player::Hurt(float part) {
    Vrumble::VehicleController& car = PlayersCar();
    // The part is a share of the hull's integrity: 0.25 of 200 makes 50. The high armorIgnore is
    // there to keep armour from reducing it.
    car.TakeDamage({.amount = part * car.Hull().Integrity(),
                    .armorIgnore = 1000,
                    .source = Vrumble::DamageSource::FromName("script")});
    return *this;
}

Player& Player::Achieve(const std::string& scoreType, int amount) {
    using namespace Vrumble::ScoreSystem;
    const ScoreType* type = ScoreType::FromName(scoreType);
    if (!type) throw ArgumentError("no such score: " + scoreType);
    Score::Achieve(*type, amount);
    return *this;
}

Player& Player::Wreck() {
    PlayersCar().Crash(Vrumble::DamageSource::FromName("script"));
    return *this;
}

Player& Player::Tour(const std::string& modelName, const std::string& location, const std::string& weather) {
    // Has to come before Show, which brings up the ride, and so does the choice of location.
    // Weather and car follow it, because Show closes all scenes first and the spawn position
    // belongs to the new map.
    Random::Shared() = Random(1);  // the same streets in every weather
    Vrumble::Profile::SetCurrentLocation(*Assets::Load<Vrumble::Location>("Locations/" + location));
    Show({"Look/Ride"});
    Vrumble::WeatherDispatcher::Instance().Init(Assets::Load<Vrumble::Weather>("Weathers/" + weather)->Data());
    Vrumble::VehicleController& car = MakeCar(modelName, Vrumble::MapGenerator::SpawnPosition(), 0);
    Vrumble::VehicleRegistry::RegisterPlayer(&car);
    Vrumble::VehicleMessages::RegisterPlayer(car);
    Vrumble::RiderExtensions::CreateRider(car, StreetDriver(car));
    car.Hull().IncreaseArmor(1e6f);  // the tour goes on, whatever it runs into
    car.Launch();
    return *this;
}

Player& Player::PlaceCop(const std::string& modelName, Vector3 position, float heading) {
    Vrumble::VehicleController& car = MakeCar(modelName, position, heading);
    Vrumble::BaseVehicleConfiguratorAsset().Configure(car);
    // Registered as a cop and not as the player, so PlayersCar still finds the player's own car.
    // It isn't launched here.
    Vrumble::VehicleRegistry::TryRegisterVehicle(car, Vrumble::CarGroup::Cop);
    return *this;
}

Player& Player::Hold(Key key, double seconds) {
    InputQueue::PressKey(key);
    Wait(seconds);
    // No frame follows the release, so the game sees it with the next wait.
    InputQueue::ReleaseKey(key);
    return *this;
}

Player& Player::Roam(double seconds) {
    Vrumble::Thumbs thumbs;
    // The thumbs decide before each frame and the game answers in it. Every call starts with new
    // thumbs.
    for (double left = seconds; left > 0; left -= FrameSeconds) {
        thumbs.Think();
        RunFrame();
    }
    return *this;
}

Player& Player::ReportFramesOver(double milliseconds) {
    // A new limit replaces the former one, so a slow frame isn't reported twice. Time is measured
    // from the start of RunFrame up to the layout phase. The subscription holds this player's
    // address, so the player must stay where it is.
    reports.Clear();
    reports.Add(Frame::At(Phase::Layout).Subscribe([this, milliseconds] {
        const double worked = WorkedTime() - frameStart;
        if (worked > milliseconds) std::printf("%.2f s: a frame of %.1f ms\n", Time::Now(), worked);
    }));
    return *this;
}

Player& Player::Picture(const std::string& name) {
    // A reference into the painter's settings: the number of samples stays changed after the
    // picture.
    int& samples = Painter::Quality().samples;
    samples = NumberFromEnvironment("PLAY_SAMPLES", samples);
    const Image picture = Painter::Capture();
    const std::filesystem::path file = folder / (name + ".png");
    if (picture.pixels.empty()) {
        ++missing;
        std::printf("%s: nothing was drawn\n", file.c_str());
        return *this;
    }
    picture.WritePng(file);
    const Painter::Statistics& frame = Painter::LastFrame();
    std::printf("%s: %d triangles, %d draw calls\n", file.c_str(), frame.triangles, frame.drawCalls);
    Vrumble::Proofreader::ReadScreen(name);
    return *this;
}

Player& Player::CloseUp(const std::string& name) {
    constexpr float Distance = 60, HalfHeight = 5;  // metres
    auto& camera = *Scenes::FindFirst<Camera>();
    const Vector3 car = PlayersCar().GetTransform().Position();
    // Steps back from the car against the view direction, which puts the car in the middle. The
    // size is set by the orthographic half height, so ten metres fit from bottom to top whatever
    // the distance. The camera isn't put back afterwards.
    camera.GetTransform().SetPosition(car - camera.GetTransform().Forward() * Distance);
    camera.SetOrthographicSize(HalfHeight);
    return Wait(FrameSeconds).Picture(name);
}

int Player::Finish() {
    // Closes the game before counting, so that failures during closing are included. Zero means
    // that nothing was counted.
    game.Close();
    return game.Failures() + missing;
}
