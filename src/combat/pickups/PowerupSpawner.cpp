/*
 * Offers a powerup in the world and hands it to the player's car on contact. OnStart runs Offer,
 * which draws the powerup, prepares the collectable's triggers the first time and shows it. A
 * contact leads to CheckCollision, which empties `powerup`, hides the collectable and passes the
 * powerup on; a respawnable pickup then runs Offer again after a timer. While `powerup` is null,
 * contacts do nothing.
 */
#include "combat/pickups/PowerupSpawner.h"

#include <utility>

#include "app/ride/RideState.h"
#include "combat/DesignerMistake.h"
#include "combat/pickups/CollectablePowerup.h"
#include "combat/powerups/PowerupStorage.h"
#include "core/collections/RandomItem.h"
#include "core/names/NameAnnotation.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TriggerEvents.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Routine.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "world/map/MapGenerator.h"
#include "world/props/placing/SizeInfoHolder.h"

namespace Vrumble {

DEFINE_TYPE(PowerupSpawner, BASES(ObjectTemplateSpawner<SceneObject>) FIELDS(collectable, allowAnyExistingPowerup)
                                NAMED_FIELD(scoreTypeName, ScoreTypePopup().OrNone())
                                    FIELDS(typeNames, respawnable, respawnTime, pickUpSound))

void PowerupSpawner::OnStart() {
    for (const PowerupName& name : typeNames)
        if (!name.Value().empty() && !name.Exists())
            ReportDesignerMistake(*this, "there is no powerup \"" + name.Value() + '"');
    // Offer isn't run then, as it would have nothing to show or to build from.
    if (!collectable && !CurrentTemplate()) return ReportDesignerMistake(*this, "the pickup has no template");
    Run(Offer());
}

Routine PowerupSpawner::Offer() {
    constexpr float ViewMargin = 5;  // m
    // The frame that builds a sector has enough to do.
    if (!PhysicsExtensions::IsInCameraViewport(GetTransform(), ViewMargin)) co_await NextFrame();
    // Ends with `powerup` still null, so nothing is offered.
    if (typeNames.empty() && !allowAnyExistingPowerup) co_return;
    powerup = ChoosePowerup();
    // The exchange returns the old value, so only the first offer gets here. Doing it again would
    // subscribe to the same triggers twice.
    if (!std::exchange(isSetUp, true)) SetUpCollectable();
    if (collectable) collectable->Owner().SetActive(true);
}

Powerup::Pointer PowerupSpawner::ChoosePowerup() const {
    PowerupName name;
    // Names that don't exist or aren't allowed are left out: of three with one not allowed, the
    // draw is between two.
    const bool isNamed = TryGetRandomItem(typeNames, name, std::mem_fn(&PowerupName::ExistsAndAllowed));
    return isNamed ? Powerup::Create(name.Value()) : Powerup::CreateRandomAvailable();
}

void PowerupSpawner::SetUpCollectable() {
    constexpr float UsualRadius = 2;  // m
    if (!collectable) collectable = InstantiateCurrentTemplate(&GetTransform())->Add<CollectablePowerup>();
    SceneObject& object = collectable->Owner();
    if (!object.GetInChildren<Collider>(true)) {
        const auto* size = object.GetInChildren<SizeInfoHolder>(true);
        // A template without any collider couldn't be touched, so it gets a sphere of its stated
        // size, or 2 m.
        object.Add<SphereCollider>()->SetRadius(size ? size->Radius() : UsualRadius);
    }
    for (Collider* collider : object.GetAllInChildren<Collider>(true)) {
        // As a trigger it reports the car without stopping it.
        collider->SetTrigger(true);
        auto* contacts = collider->Get<TriggerEvents>();
        // The events are looked up on the collider's own object, which may lie deeper than the
        // collectable's, and added only where there are none.
        if (!contacts) contacts = collider->Owner().Add<TriggerEvents>();
        Own(contacts->Entered.Subscribe([this](Collider& other) { CheckCollision(other); }));
    }
}

void PowerupSpawner::CheckCollision(const Collider& collider) {
    // The player check also has to precede the next line, which relies on the collider having a
    // body.
    if (!powerup || !RideState::Current().isPlaying || !CarExtensions::IsPlayer(collider)) return;
    const auto* car = collider.GetBody()->Get<VehicleController>();
    if (!CarExtensions::IsInGame(car)) return;

    // Taken first: the car's other colliders arrive in the same step.
    const Powerup::Pointer taken = std::exchange(powerup, nullptr);
    // Only the collectable is hidden; the spawner itself has to carry on with the respawn.
    collectable->Owner().SetActive(false);
    pickUpSound.Play();
    if (respawnable) RespawnLater();

    const std::string source = "powerup spawner at " + MapGenerator::TryGetSectorName(GetTransform().Position());
    // A car without a storage has nowhere to keep the powerup, so it takes effect at once.
    if (auto* storage = VehicleExtensions::TryGetPowerupStorage(*car)) {
        storage->SetAsCurrent(taken, source);
    } else {
        taken->Activate(source);
    }
    // A pickup whose score type isn't found still gives its powerup, but counts for nothing.
    if (const auto* type = ScoreSystem::ScoreType::FromName(scoreTypeName)) ScoreSystem::Score::Achieve(*type, 1);
}

void PowerupSpawner::RespawnLater() {
    Own(Streams::Timer(respawnTime).Subscribe([this](Unit) {
        // Offer shows only the collectable, so the spawner's own object is switched on here.
        Owner().SetActive(true);
        // Draws anew, so the pickup may offer another powerup than before.
        Run(Offer());
    }));
}

}  // namespace Vrumble
