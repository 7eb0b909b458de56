#pragma once

#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "economy/garage/Garage.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/ScoreCondition.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/catalogue/upgrades/CarUpgradeProgression.h"
#include "vehicles/stats/RawStats.h"
#include "vehicles/stats/StatPoints.h"

namespace Engine {
class Sprite;
}  // namespace Engine

namespace Vrumble {

class CarBehaviour;
class CarSkinManager;
class Rarity;

/// What menus know of an older car's model. A template with one is a car that a player could choose.
class CarMetaInfo final : public Component, public IVehicleInfo {
    DECLARE_TYPE(CarMetaInfo)
public:
    /// What its object's name says, when it has none.
    std::string ModelName() const override;
    CarBehaviour* Car() const;
    std::string Description() const { return description; }
    /// The lowest rarity.
    Rarity* GetRarity() const;
    /// The names of those that the garage knows: older cars have their default skin only.
    std::vector<std::string> Skins() const { return {Garage::CarInfo::DefaultSkin}; }
    /// The manager is added when the car's object has none.
    CarSkinManager& SkinManager() const;
    Vector3 ShadowPosition() const { return shadowPosition; }
    void SetShadowPosition(Vector3 value) { shadowPosition = value; }
    Vector3 ShadowScale() const { return shadowScale; }
    void SetShadowScale(Vector3 value) { shadowScale = value; }

    /// What opens the car.
    const ScoreSystem::ScoreCondition& Condition() const { return condition; }
    void SetCondition(ScoreSystem::ScoreCondition value);

    // Pictures: its own, else those that are named after the model. Null without either.

    Sprite* Icon() const;
    Sprite* Miniature() const;
    Sprite* BlueprintIcon() const;
    static Sprite* LoadIcon(const std::string& modelName);
    static Sprite* LoadMiniature(const std::string& modelName);
    static Sprite* LoadBlueprintsIcon(const std::string& modelName);

    // Upgrades. Only two-axle cars have any.

    /// Gives the car the stats of its level in the garage.
    void ActualizeUpgrade();
    /// Empty until `ActualizeUpgrade`.
    const CarUpgradeProgression& Progression() const { return progression; }
    int GetMaxLevel() const { return progression.IsValid() ? progression.MaxLevel() : 1; }
    bool HasLevel(int level) const { return progression.HasLevel(level); }
    RawStats GetRawStats() const;
    StatPoints GetCurrentStatsPoints() const;

    /// Whether there is a next level that the player can pay for.
    bool IsUpgradeAvailable() const;
    static bool CheckUpgradeAvailability(const Garage::CarInfo& info);
    /// Gives the player what the next level lacks. False at the last level.
    bool CheckUpgradeAvailability_Tutorial() const;

    // Orders: whether the first comes before the second.

    /// Opened cars first, then by name.
    static bool CompareByOpening(const IVehicleInfo& first, const IVehicleInfo& second);
    /// Sorts by what opens the cars, then by name.
    struct ConditionComparer {
        bool operator()(const CarMetaInfo& first, const CarMetaInfo& second) const;
    };

private:
    std::string modelName;
    ScoreSystem::ScoreCondition condition;
    LocalizableString description;
    Vector3 shadowPosition{0, -0.26f, 0};
    Vector3 shadowScale{0.5f, 1, 1.1f};
    mutable Handle<Sprite> icon;
    mutable Handle<Sprite> miniature;
    mutable Handle<Sprite> blueprintIcon;

    CarUpgradeProgression progression;
};

}  // namespace Vrumble
