/*
 * Crashes every car of the cop group when the powerup starts, then holds back the spawner and
 * shakes the camera.
 */
#include "ride/police/KillAll.h"

#include "core/commands/GlobalCommands.h"
#include "engine/time/Time.h"
#include "ride/police/EnemySpawner.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(KillAll, BASES(Powerup))
static const PowerupRegistration<KillAll> killAllRegistration;

void KillAll::OnStart() {
    constexpr double Respite = 3;  // seconds
    for (VehicleController* cop : VehicleRegistry::GetGroup(CarGroup::Cop)) cop->Crash(ToDamageSource());
    // An absolute time, not a delay: started at 100 s, it sets 103 s.
    EnemySpawner::SetNextAvailableSpawnTime(Time::Now() + Respite);
    GlobalCommands::ShakeCamera().Execute();
}

}  // namespace Vrumble
