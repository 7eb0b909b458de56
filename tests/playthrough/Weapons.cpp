/*
 * Plays the weapons in real rides and registers each playthrough as a Tour. Go brings the player
 * from the menu into a ride, DriveUntil lets Thumbs drive frame by frame until a condition holds,
 * and Require ends the tour with an exception when the game isn't as expected. On top of these,
 * PlayCrate follows one gun from crate to empty clip, ShowWeapons and ShowArmedCars take pictures,
 * and CountPickups measures how often pickups come into sight. They share the game's own state,
 * such as tutorial flags and the current player, so flags are set before the ride starts.
 */
#include <functional>
#include <set>

#include "Player.h"
#include "Thumbs.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "carlogic/Rider.h"
#include "combat/pickups/PowerupSpawner.h"
#include "combat/weapons/WeaponPowerupSpawner.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/shooting/Shooter.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/events/Streams.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/Body.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "ride/police/ArcadeCopAsset.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/ride/hud/WeaponPresenter.h"
#include "vehicles/catalogue/VehicleCatalogue.h"

namespace Vrumble::WeaponSystem {
namespace {

// Throws, unlike Visitor::Expect, since the later steps of a tour build on the earlier ones.
void Require(bool holds, const std::string& what) {
    if (!holds) throw InvalidOperationError("expected: " + what);
}

// Looks the car up on each call, so that after a wreck it gives the player's next car. It needs a
// ride with a player in it, as do the helpers below that build on it.
VehicleController& Car() {
    return *VehicleRegistry::CurrentPlayer();
}
WeaponSystemInstaller& Weapons() {
    return *WeaponExtensions::TryGetWeaponSystem(Car());
}
bool IsArmed() {
    return !Weapons().InstalledWeapons().empty();
}
// Without a ride there may be no presenter at all, which counts as not shown. Otherwise the first
// one found decides.
bool IsPanelShown() {
    const auto panels = Scenes::FindAll<WeaponPresenter>();
    return !panels.empty() && ViewExtensions::IsVisible(*panels.front());
}
std::vector<WeaponEntry> CrateWeapons() {
    return PowerapableWeaponsSettings::Current().GetAvailables(WeaponCollectionType::Freeride);
}

/// From the start of the program into a ride of the survival mode, in a car that nothing can wreck.
void Go(Player& player, const char* location = "Downtown") {
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
    Profile::SetCurrentLocation(*Assets::Load<Asset>(std::string("Locations/") + location));
    MissionUserData::Save(MissionUserData(SplitedInt32(6)));
    Tutorial::Flags::Show::SetPowerupTip(false);
    player.SetConnected(true).Wait(6).SwitchTo(2).Wait(5).TapButton("Go").Wait(0.3);
    Car().Hull().IncreaseArmor(1e6f);
}

// Returns whether the condition came true in time. It is asked before each frame, so 300 seconds
// mean up to 18000 questions, and what happens in the very last frame goes unnoticed.
bool DriveUntil(Player& player, double seconds, const std::function<bool()>& isDone) {
    Thumbs thumbs;
    for (int frame = 0; frame < seconds * 60; ++frame) {
        if (isDone()) return true;
        thumbs.Think();
        player.Wait(1.0 / 60);
    }
    return false;
}

/// Finds a crate in the streets, and wrecks a police car with its gun.
void PlayCrate(Player& player, bool byKeys) {
    using ScoreSystem::Score, ScoreSystem::ScoreType;
    Go(player);
    const auto hasTip = [] { return Time::Scale() == 0; };  // a ram or blades bring none
    // The panel is checked first, before any driving could bring a weapon.
    Require(!IsPanelShown() && DriveUntil(player, 300, hasTip), "a crate with a gun, and the ride waits for the tip");
    player.Wait(0.5).Picture("crate-tip");
    (byKeys ? player.Press(Key::Return) : player.TapButton("Got it")).Wait(0.1);
    Require(Time::Scale() == 1 && IsPanelShown(), "the ride goes on, with a fire button");

    // The crate may have held a ram, and the next crate would replace the gun before it is empty.
    DisposableSet noCrates;
    // Clears the streets of crates in every frame, for as long as the set holds the subscription.
    noCrates.Add(Streams::EveryFrame().Subscribe([](Unit) {
        for (auto* crate : Scenes::FindAll<WeaponPowerupSpawner>()) Destroy(&crate->Owner());
    }));
    // Puts in the first weapon of the crates' list, whatever the crate held. The cast below relies
    // on that one being a gun.
    Weapons().TryInstallWeapon(CrateWeapons().front(), true);
    const Handle<GunController> gun = dynamic_cast<GunController*>(Weapons().InstalledWeapons()[0].weapon.Get());
    const int rounds = gun->CurrentAmmoInClip();
    const Vector2 button(float(Display::Width()) - 115, 115);
    player.Wait(0.6);  // until the fire button is ready
    // Steering and firing use separate touches, 1 and 2, so that both can be held at once and one
    // can end without the other.
    byKeys ? InputQueue::PressKey(Key::Left) : InputQueue::BeginTouch(1, {300, 300});
    byKeys ? InputQueue::PressKey(Key::Space) : InputQueue::BeginTouch(2, button);
    // The comma lets 0.1 s pass before the input is read, so the engine has had frames in which to
    // take up the keys or touches.
    const DrivingInput input = (player.Wait(0.1), Car().GetEngine().GetDrivingInput());
    Require(input.forward > 0 && input.steer < 0, "the car steers on while the button is down");
    byKeys ? InputQueue::ReleaseKey(Key::Space) : InputQueue::EndTouch(2);
    player.Wait(0.15);
    // Also lets go of the steering, which was still held, before Thumbs drives again.
    InputQueue::ReleaseAll();
    Require(gun->CurrentAmmoInClip() < rounds, "the gun fires");

    int frame = 0;
    std::int64_t pointsOfKills = 0, points = Score::CurrentGame().VrumblePoints();
    bool hasKilled = false;
    DisposableSet listening;
    listening.Add(gun->StrikeSucceed().Subscribe([&](const AttackResult& result) {
        // An empty result has no damage to look at, so that is tested before the first entry is
        // read.
        if (!result.IsEmpty() && result.damageResults[0].isFatal) hasKilled = true;
    }));
    const auto shooter = Weapons().InstalledWeapons()[0].shooter;
    const auto fire = [&] {
        // Taps at every 30th call, about twice a second at 60 frames. The frames in between leave
        // room for the tap to end before the next begins.
        if (++frame % 30 == 0) byKeys ? InputQueue::TapKey(Key::Space) : InputQueue::Tap(button, 3);
    };
    DriveUntil(player, 240, [&] {
        // `points` still holds the score of the frame before, so the difference is what came in
        // along with the kill: 500 before and 750 now make 250. The order of these two lines
        // matters, as the other way round the difference would be 0.
        if (hasKilled) pointsOfKills = Score::CurrentGame().VrumblePoints() - points;
        points = Score::CurrentGame().VrumblePoints();
        if (shooter->CurrentState() == Shooter::State::ReadyToShoot) fire();
        // Also stops when the gun is empty, and then the check below fails if nothing was wrecked.
        return hasKilled || !IsArmed();
    });
    player.Picture("crate-kill");
    Require(hasKilled && pointsOfKills > 0 && Score::GetCurrent(ScoreType::DestroyCopCars) > 0,
            "a police car shot, for points");
    // Here it fires without asking the shooter's state. The comma discards that call's result and
    // answers with whether the weapon is gone.
    Require(DriveUntil(player, 60, [&] { return fire(), !IsArmed(); }), "the gun runs out");
    player.Roam(0.75).Picture("crate-empty");
    Require(!gun->GetTransform().Parent() && !IsPanelShown(), "gun and button go");

    // Lets crates stay in the streets again, as the next part has to find one.
    noCrates.Clear();
    player.Achieve(ScoreType::Die.FullName(), 1).Wreck().Wait(3);  // a player's first crash isn't revived
    // The armour from Go belonged to the wrecked car, so the new one needs its own.
    Car().Hull().IncreaseArmor(1e6f);
    Require(DriveUntil(player, 180, IsArmed), "a crate for the next car");
    player.Wait(0.3).Picture("crate-revived");
    Require(Time::Scale() == 1 && IsPanelShown(), "the button is back, without the tip");
}

/// Each weapon at work, with a patrol close by.
void ShowWeapons(Player& player) {
    Tutorial::Flags::Show::SetWeaponTip(false);
    Go(player);
    // Leaves only the patrols made below, one for each weapon.
    Scenes::FindFirst<EnemySpawner>()->StopSpawning();
    const auto& patrol = *Assets::Load<ArcadeCopAsset>("Cars/Police/Patrol");
    for (const WeaponEntry& entry : CrateWeapons()) {
        const std::string name = entry.weaponAsset->Name();
        const Transform& place = Car().GetTransform();
        // Looks for a good spot for up to 30 s. The result isn't used: without such a spot the
        // weapon is shown wherever the car is by then.
        DriveUntil(player, 30, [&] {
            // Fast, nearly along a street, and with road 20 m ahead. The product of x and z is
            // near 0 only when the car points along one axis: 0.05 allows about 3 degrees off it.
            return Car().GetSpeedCoeff() > 0.8f && std::abs(place.Forward().x * place.Forward().z) < 0.05f &&
                   Roadmap::Current()->IsRoad(Map::Position2Cell(place.Position() + place.Forward() * 20));
        });
        Weapons().TryInstallWeapon(entry, true);
        // Ram and blades have to touch their target, so it stands 9 m ahead, for the blades 2.3 m
        // to the side. For the others it follows 9 m behind.
        const Vector3 offset = name == "Ram"      ? Vector3(0, 0, 9)
                               : name == "Blades" ? Vector3(2.3f, 0, 9)
                                                  : Vector3(0, 0, -9);
        VehicleController& cop = patrol.CreateVehicle({.place = {place.ToWorld(offset), place.Rotation()}});
        VehicleRegistry::TryRegisterVehicle(cop, CarGroup::Cop);
        // A patrol behind would be left there at once, so it gets a rider and starts with the
        // car's own velocity. One ahead stays without a rider, to be run into.
        if (offset.z < 0) {
            RiderExtensions::CreateAIRider(cop, *patrol.CopMetadata()->demeanor);
            cop.Launch();
            cop.GetBody()->SetVelocity(Car().GetBody()->Velocity());
            player.Roam(0.4);
        }
        player.Press(Key::Space);
        int shot = 0;
        // The pauses add up, so the pictures show the weapon about 0.08, 0.2, 0.4 and 0.9 s after
        // the key.
        for (const double pause : {0.08, 0.12, 0.2, 0.5})
            player.Roam(pause).Picture("weapon-" + name + "-" + std::to_string(++shot));
        player.Roam(2);
        // Takes the patrol away, so that it isn't in the pictures of the next weapon.
        Destroy(&cop.Owner());
    }
}

void ShowArmedCars(Player& player) {
    for (const auto& [model, asset] : VehicleCatalogue::PlayableVehicles()) {
        player.Show({"Look/TestDrive", "Light/Day"}).Drive(model, {0, 0, -36}, 100).Wait(0.05);
        Car().TurnOff();
        // The first weapon goes on whatever its slot. Once the car carries one, those for the roof
        // are passed over, and the others are still tried.
        for (const WeaponEntry& entry : CrateWeapons())
            if (Weapons().InstalledWeapons().empty() || entry.weaponAsset->Data().slotType != SlotType::Roof)
                Weapons().TryInstallWeapon(entry, false);
        player.Wait(0.5).CloseUp("armed-" + model);
    }
}

// Adds what the camera sees in this frame. The set keeps ids, so a pickup in sight for a hundred
// frames counts once.
template <class TPickup>
void NoteInSight(std::set<ObjectId>& seen) {
    for (const auto* pickup : Scenes::FindAll<TPickup>())
        if (PhysicsExtensions::IsInCameraViewport(pickup->GetTransform().Position(), 0)) seen.insert(pickup->Id());
}

void CountPickups(Player& player, const char* location) {
    constexpr int Seconds = 240;
    Tutorial::Flags::Show::SetWeaponTip(false);
    Go(player, location);
    std::set<ObjectId> crates, powerups;
    DriveUntil(player, Seconds, [&] {
        NoteInSight<WeaponPowerupSpawner>(crates);
        NoteInSight<PowerupSpawner>(powerups);
        // Never done, so that the whole time is driven and the counts can be compared between
        // locations.
        return false;
    });
    std::printf("%s: %zu crates and %zu powerups seen in %d s\n", location, crates.size(), powerups.size(), Seconds);
    // With 240 seconds this asks for 12 different crates.
    Require(crates.size() >= Seconds / 20, "a crate at least every 20 s");
    Require(powerups.size() >= Seconds / 20, "a powerup at least every 20 s");
}

// These constants enter themselves into Tour::All when the program starts, before main can look
// one up by name. A name used twice would replace the earlier tour.
const Tour crateByTouchesTour("crate", [](Player& player) { PlayCrate(player, false); });
const Tour crateByKeysTour("crate-keys", [](Player& player) { PlayCrate(player, true); });
const Tour weaponsTour("weapons", ShowWeapons);
const Tour armedCarsTour("armed-cars", ShowArmedCars);
const Tour pickupsDowntownTour("pickups-downtown", [](Player& player) { CountPickups(player, "Downtown"); });
const Tour pickupsSuburbTour("pickups-suburb", [](Player& player) { CountPickups(player, "Suburb"); });

}  // namespace
}  // namespace Vrumble::WeaponSystem
