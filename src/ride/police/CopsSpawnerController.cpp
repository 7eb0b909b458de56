/*
 * Keeps an ambush in one of two states, armed or sprung, held in `_copsSpawned`. Spawning arms it
 * and enables the trigger; the trigger's call disarms it, and from then on the frame update
 * measures the target's distance until it spawns again.
 */
#include "ride/police/CopsSpawnerController.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "ride/police/CopsSpawner.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(CopsSpawnerController, BASES(DisposableBehaviour) FIELDS(_distance, _copsSpawner, _trigger)
                                       CALLS(SpawnCops, OnPlayerTriggeredCops))

void CopsSpawnerController::SetTaget(VehicleController& vehicle) {
    _target = &vehicle.GetTransform();
    _copsSpawner->SetTargetMaxSpeed(vehicle.GetEngine().MaxSpeed());
    // The getter holds its own handle to the target and doesn't need this controller.
    _copsSpawner->AssignTargetGetter([target = _target] { return target.Get(); });
}

void CopsSpawnerController::SpawnCops() {
    if (_copsSpawned) return;
    _copsSpawner->SpawnCops();
    _copsSpawned = true;
    _trigger->SetEnabled(true);
}

void CopsSpawnerController::OnPlayerTriggeredCops() {
    _copsSpawned = false;
    _trigger->SetEnabled(false);
}

void CopsSpawnerController::OnFrame() {
    // Without a target a sprung ambush stays sprung.
    if (_copsSpawned || !_target) return;
    if (Distance(_target->Position(), _copsSpawner->GetTransform().Position()) > _distance) SpawnCops();
}

}  // namespace Vrumble
