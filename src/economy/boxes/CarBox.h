#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/names/NameAnnotation.h"
#include "economy/assets/RewardBoxAsset.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

class Rarity;

/// A box with a car. Who has all cars that can be in it gets blueprints for one, and who needs none of these either, a
/// fixed reward.
class CarBox final : public RewardBoxAsset {
    DECLARE_TYPE(CarBox)

public:
    static constexpr const char* FULL_ASSET_NAME = "Car Box";

    enum class RollPriority {
        UngainedFirst,
        JustRandom,  ///< may also be a car that the player has and can still upgrade
    };

    struct ChancedCategory {
        REFLECT_RECORD(ChancedCategory,
                       NAMED_FIELD(rarityName, NamedPopup("RaritySettings", "GetRarityNames")) FIELDS(chance))

        std::string rarityName;
        float chance = 0;  ///< weight against the other entries
    };

    Sprite* GetIcon() const override { return icon; }
    std::shared_ptr<IReward> OpenReward() override;
    /// Leaves the fixed reward out: false and null when no car can use anything from this box.
    bool TryRollBaseReward(std::shared_ptr<IBaseReward>& reward) const;

    /// Whether it can hold a car that the player lacks.
    bool HasNewCar() const;

    /// The chance, 0 to 1, that this player would now get a car of that rarity.
    float GetRarityChance(const Rarity& rarity) const;
    /// -1 only for a box without categories.
    int RollTargetRarityIndex() const;
    /// The first rarity of all when the category's name is none.
    Rarity* RollTargetRarity() const;

    // Where to look, each time drawn anew: first in a category by its chance, then in those after it, then in those
    // before it.

    std::vector<int> RollRandomAndSequenceIndices() const;
    std::vector<std::string> RollRandomAndSequenceNames() const;
    /// The model names, those of one rarity in any order.
    std::vector<std::string> RollRandomAndSequenceCars() const;

    static bool IsAvailableToDrop(const std::string& modelName);
    static bool IsAvailableToDropOrUpgrade(const std::string& modelName);
    /// Cars that are sold for gold are in no box.
    static bool AssetExistsAndNotProvideable(const std::string& modelName);

private:
    /// All categories in the order in which they are looked through once that one is drawn.
    std::vector<int> SequenceFrom(int rolled) const;
    bool CanDropCarOf(const ChancedCategory& category) const;
    /// Whether that car can be the one that is drawn.
    bool CanDrop(const std::string& modelName) const;
    std::shared_ptr<IBaseReward> RollBaseReward() const;

    RollPriority rollPriority = RollPriority::UngainedFirst;
    std::vector<ChancedCategory> categories;
    Handle<Sprite> icon;
    std::int32_t blueprintsAmend = 50;            ///< instead of a car
    Handle<BaseScriptableReward> exclusiveAmend;  ///< when every car is opened and fully upgraded
};
ENUM_NAMES(CarBox::RollPriority, UngainedFirst, JustRandom)

}  // namespace Vrumble
