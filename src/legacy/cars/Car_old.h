#pragma once

#include <vector>

#include "carlogic/engines/CarStatsSettings.h"
#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/physics/ITriggerReceiver.h"
#include "legacy/cars/DriftCar.h"

namespace Engine {
class Renderer;
}  // namespace Engine

namespace Vrumble::Legacy {

/// The car of the first game, the player's and the chasers' alike. A contact wrecks it; bonuses and hazards change it.
/// All times are seconds of game time.
class Car_old final : public DriftCar, public ICollisionReceiver, public ITriggerReceiver {
    DECLARE_TYPE(Car_old)

public:
    static Car_old* Player();
    static std::vector<Car_old*> Enemies();
    /// Raised with every car that crashes.
    static Event<Car_old&>& Crashed();

    /// An enemy blows up and is gone. The player's car is only marked.
    void Crash(Object* cause);
    bool IsCrashed() const { return done; }
    /// Leaves the crash effect in its place, if anybody sees it.
    void ShowCrash() const;

    /// Halts the car for a while.
    void Stop(float time);
    void Continue() { stop = false; }

    void SpeedUp(float time);
    void PlayerSlow();
    void SlowMe() { maxSpeed *= 0.5f; }
    /// Halves the speed of all enemies, for good.
    static void SlowDown();

    bool IsInvincible() const { return invincible; }
    void ShieldUp(float time);
    void ShieldDown() { invincible = false; }

    void Expand(float time);
    void Shrink();
    void Unshrink();
    /// Halves the size of all enemies, for good.
    static void ShrinkAll();

    /// Drops two patches a second.
    void OilLeak(const SceneObject& patch, float time);
    void Oil();
    /// Lets the wheels draw trails in that colour, mixed with what is still wet.
    void Paint(Color color);

    /// Turns each muzzle to its nearest enemy.
    void Aim();
    /// Fires from one of the muzzles.
    void Instancing();

    /// Limits degrees from 0 to 360 to a range, which may reach across 0.
    static float ClampAngle(float angle, float min, float max);

protected:
    void OnCreate() override;
    void OnFrame() override;
    float TopSpeed() const override { return engineStats.maxSpeed; }
    void Drive(float slip) override;
    void PlaySound(int driftingWheels) override;

private:
    void OnCollisionEnter(const Collision& collision) override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Handle<Collider> other) override;
    bool IsHarmless(const SceneObject& other) const;
    /// Uses up one of `maxColls`; false when none is left.
    bool Absorbs();
    void SetSliding(bool value);

    CarStatsSettings engineStats;  ///< only its top speed counts, here in km/h
    Handle<SceneObject> crashTemplate;
    bool invincible = false;
    int maxColls = 0;  ///< contacts of any kind that it absorbs
    bool instancing = false;
    float delay = 1;       ///< between two shots
    bool onDrift = false;  ///< it fires only while it drifts
    Handle<SceneObject> shotTemplate;
    std::vector<Handle<Transform>> muzzle;
    bool ignore = false;  ///< shots pass through `coll`
    Handle<Collider> coll;
    bool aim = false;
    Handle<Renderer> hullRenderer;
    float maxSteerAngle = 30;  ///< degrees

    bool done = false;
    Handle<const SceneObject> oilTemplate;
    int oilCount = 0;
    // The triggers that it is in. One that vanishes under it can't tell its tag any more.
    std::vector<ObjectId> quicksands;
    std::vector<ObjectId> slips;
};

}  // namespace Vrumble::Legacy
