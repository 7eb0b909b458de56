/*
 * Plays pickups, powerups and hazards with a real car on the road, checks what can be checked and
 * takes pictures of the rest. The steps reach the player's car through the vehicle registry, so a
 * ride or Player::Drive must have put one there first. A patrol is made in a fixed order:
 * SendPatrol creates and registers it, then the caller gives it a rider and launches it. The
 * pickup is played by one function for both touches and keys, so both ways have to pass the same
 * checks.
 */
#include <functional>

#include "Player.h"
#include "Thumbs.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "carlogic/Rider.h"
#include "combat/HazardSectors.h"
#include "combat/powerups/PowerupStorage.h"
#include "core/commands/GlobalCommands.h"
#include "core/graphics/RideCamera.h"
#include "core/storage/SaveLoader.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/graphics/Camera.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/Body.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "ride/flow/GameModeService.h"
#include "ride/police/ArcadeCopAsset.h"
#include "ride/police/CopAIMetadata.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/ride/hud/PowerUpButton.h"
#include "ui/ride/notices/TimedNotification.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/camera/CameraScript.h"

namespace {

namespace V = Vrumble;

// Throws instead of logging, so that the steps after a failed check don't run on a state that
// wasn't reached. The text names what should hold, as it follows "expected: ".
void RequireOfPowerups(bool holds, const std::string& what) {
    if (!holds) throw Engine::InvalidOperationError("expected: " + what);
}

// Asks the registry at each call instead of keeping the car. The pointer isn't checked, so the
// player must have a car by then.
V::VehicleController& PowerupCar() {
    return *V::VehicleRegistry::CurrentPlayer();
}

/// From the start of the program into a ride of the survival mode, with a player who has never had a powerup.
void GoForPowerups(Player& player) {
    V::Profile::SetTutorialStep(int(V::TutorialSystem::TutorialStep::End));
    V::MissionUserData::Save(V::MissionUserData(V::SplitedInt32(6)));
    // Just the weapon tip is switched off here. The tip for powerups is left alone, because
    // PlayPickup waits for it; ShowPowerups switches that one off itself.
    V::Tutorial::Flags::Show::SetWeaponTip(false);
    player.SetConnected(true).Wait(6).SwitchTo(2).Wait(5).TapButton("Go").Wait(0.3);
}

// Asks the condition before each frame, so no time passes if it holds already. Running out of time
// isn't reported: 120 seconds end after 7200 frames, and the caller has to check the condition
// again.
void RoamUntil(Player& player, double seconds, const std::function<bool()>& isDone) {
    V::Thumbs thumbs;
    for (int frame = 0; frame < seconds * 60 && !isDone(); ++frame) {
        thumbs.Think();
        player.Wait(1.0 / 60);
    }
}

// A notice can exist in the scene while it is hidden, so finding one isn't enough.
bool IsNoticeShown() {
    return std::ranges::any_of(Engine::Scenes::FindAll<V::TimedNotification>(),
                               [](V::TimedNotification* notice) { return V::ViewExtensions::IsVisible(*notice); });
}

/// Finds a pickup in the streets, reads the tip, uses the powerup in a bend, and ends the ride.
void PlayPickup(Player& player, bool byKeys) {
    using Engine::InputQueue, Engine::Key;
    GoForPowerups(player);
    // Enough armour for up to two minutes of roaming, which could otherwise end in a wreck before
    // a pickup is found.
    PowerupCar().Hull().IncreaseArmor(1e6f);
    // The storage belongs to the car, so this reference may be used until the scene changes below,
    // and not after.
    auto& storage = *PowerupCar().Get<V::PowerupStorage>();
    RoamUntil(player, 120, [&] { return storage.HasPowerup(); });
    RequireOfPowerups(storage.HasPowerup() && Engine::Time::Scale() == 0,
                      "a pickup, and a ride that waits for its tip");
    // W is pressed while the tip is open, to prove that the powerup isn't used up behind it.
    player.Wait(0.5).Picture("pickup-tip").Press(Key::W);
    RequireOfPowerups(storage.HasPowerup(), "the key doesn't reach through the tip");
    (byKeys ? player.Press(Key::Return) : player.TapButton("Got it")).Wait(0.7).Picture("pickup-button");
    RequireOfPowerups(Engine::Time::Scale() == 1, "the ride goes on");

    const float width = float(Engine::Display::Width());
    // The first finger steers and the second holds the powerup's button. The steering finger lies
    // right of the middle, at 896 on a screen 1280 wide.
    byKeys ? InputQueue::PressKey(Key::Right) : InputQueue::BeginTouch(1, {0.7f * width, 300});
    byKeys ? InputQueue::PressKey(Key::Up) : InputQueue::BeginTouch(2, {100, 100});
    // The comma lets 0.1 s pass, about six frames, before the input is read, so the car has had
    // time to take up what was pressed.
    const V::DrivingInput input = (player.Wait(0.1), PowerupCar().GetEngine().GetDrivingInput());
    RequireOfPowerups(input.forward > 0 && input.steer > 0, "the car steers on while the button is down");
    // Lets go of the button alone and steers on, so the powerup is used in a bend. ReleaseAll ends
    // the steering after the picture.
    byKeys ? InputQueue::ReleaseKey(Key::Up) : InputQueue::EndTouch(2);
    player.Wait(0.3).Picture("pickup-used");
    InputQueue::ReleaseAll();
    RequireOfPowerups(!storage.HasPowerup() && IsNoticeShown(), "the powerup is used, and shows its notice");

    PowerupCar().TurnOff();
    for (int seconds = 0; seconds < 20 && IsNoticeShown(); ++seconds) player.Wait(1);
    RequireOfPowerups(!IsNoticeShown(), "the notice runs out");

    Engine::Scenes::FindFirst<V::GameModeService>()->GameOver();
    player.Wait(3).SwitchTo(1).Wait(5);
    // Reads the saved text rather than the score in memory, which proves that the pickup was also
    // stored.
    const std::string saved = V::SaveLoader::LoadText(V::ScoreSystem::Score::kFileName);
    RequireOfPowerups(saved.find("\"collect.powerup\": 1") != std::string::npos, "one pickup in the saved score");
}

// The caller still has to give the car a rider and launch it.
V::VehicleController& SendPatrol(Engine::Vector3 position, Engine::Quaternion heading) {
    const auto& asset = *Engine::Assets::Load<V::ArcadeCopAsset>("Cars/Police/Patrol");
    V::VehicleController& cop = asset.CreateVehicle({.place = {position, heading}});
    V::VehicleRegistry::TryRegisterVehicle(cop, V::CarGroup::Cop);
    return cop;
}

/// Each powerup at work in a ride, with a patrol right behind the player.
void ShowPowerups(Player& player) {
    V::Tutorial::Flags::Show::SetPowerupTip(false);
    GoForPowerups(player);
    PowerupCar().Hull().IncreaseArmor(1e6f);
    for (const std::string& name : V::Powerup::GetTypeNames()) {
        const Engine::Transform& place = PowerupCar().GetTransform();
        // Gets the car up to speed first, so that the effects show in motion. After 20 seconds it
        // goes on at whatever speed there is.
        RoamUntil(player, 20, [&] { return PowerupCar().GetSpeedCoeff() > 0.8f; });
        V::VehicleController& cop = SendPatrol(place.Position() - place.Forward() * 8, place.Rotation());
        V::RiderExtensions::CreateAIRider(
            cop, *Engine::Assets::Load<V::ArcadeCopAsset>("Cars/Police/Patrol")->CopMetadata()->demeanor);
        cop.Launch();
        const auto powerup = V::Powerup::Create(name);
        powerup->Activate("tour");
        // Stores a second powerup of the same type, because the first is already at work. So the
        // ride has one active and one in store while the pictures are taken.
        PowerupCar().Get<V::PowerupStorage>()->SetAsCurrent(V::Powerup::Create(name), "tour");
        player.Roam(0.3).Picture("powerup-" + name + "-1").Roam(1).Picture("powerup-" + name + "-2").Roam(6);
    }
}

/// Each hazard in its sector: before anybody comes, and while the player leads a patrol through it.
void ShowHazards(Player& player) {
    V::GlobalCommands::ShakeCamera().SetExecutor([] {});  // this camera stands still
    for (const auto& [hazard, sector, lane, effect] : V::hazardSectors) {
        player.Show({"Light/Day", "Prefabs/Sectors/" + sector});
        const std::string road = sector.starts_with("Downtown") ? "City Road" : "Suburb Road";
        // The row leaves out 0, where the hazard's own sector lies between the pieces of road.
        for (const float z : {-45.f, -30.f, -15.f, 15.f, 30.f, 45.f})
            Instantiate(*Engine::Assets::Load<Engine::SceneObject>("Prefabs/Sectors/Bases/" + road),
                        Engine::Vector3(0, 0, z));
        Instantiate(*Engine::Assets::Load<Engine::SceneObject>("Prefabs/Ride/Camera"));
        player.Wait(0.6).Picture("hazard-" + hazard + "-0").Drive("Juggernaut", {lane, 0, -20}, 0);
        // The script goes off before the camera is moved, or it could carry the camera along with
        // the car.
        Engine::Scenes::FindFirst<V::CameraScript>()->SetEnabled(false);
        Engine::Scenes::FindFirst<V::CameraScript>()->GetTransform().SetPosition({});
        V::VehicleController& cop = SendPatrol({lane, 0, -34}, {});
        // This rider gives no throttle. The patrol moves by the velocity set below, the same as
        // the player's, and so stays about 14 behind.
        V::RiderExtensions::CreateRider(cop, [] { return V::DrivingInput::CreateForward(0); });
        cop.Launch();
        for (V::VehicleController* car : {&PowerupCar(), &cop}) {
            car->GetEngine().SetMaxSpeed(20);
            car->GetBody()->SetVelocity({0, 0, 20});
        }
        // At 20 a second the player's car gets from -20 to about 4 in 1.2 s, while the patrol is
        // at -10. The later pictures find the two near 13 and -1, then 19 and 5, unless the hazard
        // stops them.
        player.Wait(1.2).Picture("hazard-" + hazard + "-1");
        player.Wait(0.45).Picture("hazard-" + hazard + "-2").Wait(0.3).Picture("hazard-" + hazard + "-3");
    }
}

const Tour pickupByTouchesTour("pickup", [](Player& player) { PlayPickup(player, false); });
const Tour pickupByKeysTour("pickup-keys", [](Player& player) { PlayPickup(player, true); });
const Tour powerupsTour("powerups", ShowPowerups);
const Tour hazardsTour("hazards", ShowHazards);

}  // namespace
