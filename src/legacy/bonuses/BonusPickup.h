#pragma once

#include <vector>

#include "engine/physics/ITriggerReceiver.h"
#include "legacy/bonuses/BonusManager.h"

namespace Vrumble::Legacy::PowerupSystem {

/// One of the bonuses by chance, for the player to drive over. In the tutorial it is `KillAll`, and can't be missed.
class BonusPickup final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(BonusPickup)

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void OnTriggerEnter(Collider& other) override;

    std::vector<Handle<SceneObject>> looks;  ///< by the type of bonus; all inactive
    float lifetime = 15;                     ///< seconds
    float magnetReach = 6;                   ///< m within which it flies to the player
    float magnetSpeed = 30;                  ///< m/s

    BonusManager::BonusTypes type = BonusManager::BonusTypes::KillAll;
};

}  // namespace Vrumble::Legacy::PowerupSystem
