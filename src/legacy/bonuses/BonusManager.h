#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Material;
}  // namespace Engine

namespace Vrumble::Legacy::PowerupSystem {

/// Places the first game's pickups ahead of the player, and does what they promise.
class BonusManager final : public Component {
    DECLARE_TYPE(BonusManager)

public:
    enum class BonusTypes { KillAll, SlowDown, SpeedUp, Shield, Oil, Shrink, Expand };
    static constexpr int BonusCount = 7;

    static BonusManager* Instance();
    /// The bonus's name in the player's language.
    static std::string GetName(BonusTypes type);

    /// Does nothing without a player's car.
    void ActivateBonus(BonusTypes type);
    Event<BonusTypes>& Activated() { return activated; }

    void SpawnBonus();
    void SpawnBonusTutorial();
    void EndTutorial();

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void ScheduleBonus();
    void KillAll(Vector3 position);
    void WrapInShield(const SceneObject& hull) const;

    Handle<SceneObject> bonusTemplate;
    Vector2 spawnTime{5, 10};  ///< the fewest and the most seconds between two pickups
    Handle<SceneObject> killAllTemplate;
    Handle<SceneObject> speedUpTemplate;
    Handle<Material> shieldMaterial;
    Handle<SceneObject> oilTemplate;

    Event<BonusTypes> activated;
};
ENUM_NAMES(BonusManager::BonusTypes, KillAll, SlowDown, SpeedUp, Shield, Oil, Shrink, Expand)

}  // namespace Vrumble::Legacy::PowerupSystem
