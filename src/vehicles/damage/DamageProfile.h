#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/names/NameAnnotation.h"
#include "engine/physics/LayerMatrix.h"
#include "vehicles/damage/Damage.h"

namespace Vrumble {

class SimpleHull;

enum class SegmentPolicy : std::uint8_t {
    None,         ///< a plain health bar
    OnlyShow,     ///< a bar in segments
    ClampDamage,  ///< each hit that counts takes exactly one health segment
};
ENUM_NAMES(SegmentPolicy, None, OnlyShow, ClampDamage)

/// The rules by which a hit becomes lost integrity. Each game mode may have its own.
class DamageProfile {
    DECLARE_RECORD(DamageProfile)

public:
    struct TaggedCoefficient {
        REFLECT_RECORD(TaggedCoefficient, NAMED_FIELD(tag, TagPopup()) FIELDS(coefficient))
        std::string tag;
        float coefficient = 1;
    };
    struct LayeredCoefficient {
        REFLECT_RECORD(LayeredCoefficient, FIELDS(layer, coefficient))
        LayerMask layer = 0;
        float coefficient = 0;
    };

    /// The one that all hits go by.
    static const DamageProfile& Current();
    static void SetActualProfile(const DamageProfile& profile);

    // ---- Collisions

    /// What running into that object does to a vehicle; false when it does nothing. `addCoefficient` is the vehicle's
    /// own part in it.
    bool TryProvideVrumble(const Collision& collision, Damage& damage, float addCoefficient = 1) const;
    /// How hard the object hits: 0 for what never hurts.
    float ComputeCoefficient(const SceneObject& object) const;
    /// 0 for a tag that is ignored, 1 for one that isn't listed.
    float GetTaggedCoefficient(std::string_view tag) const;
    float GetLayerAdditionalCoefficient(int layer) const;
    /// The collision's impulse as a hit, multiplied by the coefficient.
    Damage GetBaseDamage(const Collision& collision, float coefficient) const;
    float ImpulseToDamage(float impulseMagnitude) const { return impulseMagnitude * collisionCoefficient; }
    /// Whether the player's car is hurt by what it has run into.
    bool CanDamagePlayer(const Collision& collision) const;

    // ---- Hulls

    /// The integrity that the hit takes from a hull with that armour, hurt at `lastDamageTime` for the last time.
    float GetResultingDamage(const Damage& damage, float armor, double lastDamageTime) const;

    bool UseSegments() const { return segmentPolicy != SegmentPolicy::None; }
    /// `segmentCount` becomes the segments that the hull has left. False, and 0, without a hull.
    bool UseSegments(const SimpleHull* hull, int& segmentCount) const;
    bool UseDamageClamping() const { return segmentPolicy == SegmentPolicy::ClampDamage; }
    int IntegrityToSegments(float integrity) const;

    float integrityPerSegment = 50;
    SegmentPolicy segmentPolicy = SegmentPolicy::None;
    float damageTimeGap = 0.4f;               ///< seconds after a hit in which no other counts
    float collisionCoefficient = 0.1f;        ///< damage for each N·s
    std::vector<std::string> playerOnlyTags;  ///< when there are any, only objects with them hurt the player
    std::vector<std::string> ignoreTags{"Ground", "Ignore"};  ///< these never hurt
    /// Any other tag counts 1.
    std::vector<TaggedCoefficient> taggedCoefficients{{"Damage", 4}, {"AI", 5}};
    /// Added to the tag's.
    std::vector<LayeredCoefficient> layeredCoefficients{{Layers({0}), 2}};
};

}  // namespace Vrumble
