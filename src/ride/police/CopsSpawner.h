#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class ArcadeCopAsset;
class VehicleController;

/// Parks police cars where a designer wants them, and sends them after a target when the scene says so. They leave with
/// the results of the ride.
class CopsSpawner final : public Component {
    DECLARE_TYPE(CopsSpawner)

public:
    /// Which kind of car a position gets when there are fewer kinds than positions.
    enum class CycleMode {
        First,      ///< each kind once, then the first
        Last,       ///< each kind once, then the last
        Repeat,     ///< round and round
        PinPong,    ///< up the list and down again
        FromIndex,  ///< `cycledIndex` everywhere
    };

    /// In m/s. With 0, launched cars keep the speed that they were built with.
    float TargetMaxSpeed() const { return targetMaxSpeed; }
    void SetTargetMaxSpeed(float value) { targetMaxSpeed = value; }
    void AssignTargetGetter(std::function<Transform*()> getter) { targetGetter = std::move(getter); }

    /// Fills the positions, one car a frame.
    void SpawnCops();
    /// Launches the parked cars. Without any cars it spawns them first.
    void LaunchCops();
    /// Wrecks the running cars, the newest first, up to one that is still parked.
    void DestroyAll();

    int GetCycledIndex(int iterationNumber, int variantsCount, int iterationsCount) const;
    /// Parked and launched ones, in the order of their spawning.
    std::vector<VehicleController*> LiveCops() const;

protected:
    void OnCreate() override;

private:
    struct Cop {
        Handle<ArcadeCopAsset> asset;
        Handle<VehicleController> car;
    };

    Routine SpawnRun();
    Routine SpawnAndLaunch();
    void Spawn(ArcadeCopAsset& asset, const Transform& position);
    void LaunchParked();
    void OnCrashed(const VehicleController& car);

    std::vector<Handle<ArcadeCopAsset>> copCarAssets;
    std::vector<Handle<Transform>> positions;  ///< one for each car
    CycleMode spawnCycleType = CycleMode::Repeat;
    int cycledIndex = 1;
    float speedOffset = 7;            ///< m/s that launched cars are faster than their target
    bool setIgnoreTag = true;         ///< the cars hurt nobody
    bool achieveScore = false;        ///< a wreck that the player sees counts
    bool respawnIgnoreCount = false;  ///< a spawn run fills all positions, however many cars are still alive

    float targetMaxSpeed = 0;
    std::function<Transform*()> targetGetter;
    std::vector<Cop> cops;
};
ENUM_NAMES(CopsSpawner::CycleMode, First, Last, Repeat, PinPong, FromIndex)

}  // namespace Vrumble
