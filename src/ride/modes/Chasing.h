#pragma once

#include <cstdint>

#include "engine/math/Vector3.h"
#include "engine/time/Routine.h"
#include "ride/GameMode.h"

namespace Engine {
class AudioClip;
}

namespace Vrumble {

class DamageSource;

struct Damage;

/// A getaway with a bag of cash. Time and hits eat it up, checkpoints launder shares of it, and the ride ends when the
/// bag is empty.
class Chasing final : public GameMode {
    DECLARE_TYPE(Chasing)

public:
    ~Chasing() override;

    int StartCash() const { return startCash; }
    /// What is still in the bag.
    int CurrentCash() const { return currentCash; }
    int LaunderedCash() const { return launderedCash; }
    /// Tells the amount of each laundering.
    Event<float>& OnCashLaundered() { return cashLaundered; }

    /// Launders that share of the start cash, 1 % at least and 99 % at most.
    void LaunderPart(float part);
    void Launder(int cash);
    void WasteCash(int cash);
    /// Takes the cash that a hit costs.
    void Damaged(const Damage& damage);
    /// Ends the ride at a crash, however much cash is left.
    void GameOverFromCollision(const DamageSource&) { GameOver(); }
    /// Points the compass at the nearest checkpoint around there.
    void CheckNearPoints(Vector3 position);

    void OnPlayerCrashed() override;
    void OnPlayerRevived() override;
    void GameOver() override;
    void Exit() override;

protected:
    void Entry() override;
    void OnStart() override;
    void OnPlayerAssigned() override;

private:
    Routine WastePerTimeRoutine();
    void StartWasting();

    float cashPerDamage = 2.5f;  ///< for each point of integrity that the car loses
    int startCash = 1000;
    int wasteCashPerSecond = 5;
    float wasteInterval = 0.2f;                 ///< seconds; the cash drains in steps no shorter than this
    std::uint8_t m_checkPointsSpawnRadius = 2;  ///< map cells around a checkpoint that have no other
    float pointsPerCash = 1;                    ///< that laundering brings
    Handle<AudioClip> launderSound;
    float volume = 0.6f;

    int currentCash = 0;
    int launderedCash = 0;
    bool over = false;
    RoutineHandle currentWasteRoutine;
    DisposableSet subscriptions;
    Event<float> cashLaundered;
};

}  // namespace Vrumble
