/*
 * Decides whether a collision hurts and how much. The object's tag and layer give a coefficient
 * that scales the impulse into a `Damage`; later the time gap, the armour and the clamping to
 * segments turn that into the integrity to take. `Current` and `SetActualProfile` work on one
 * shared profile, which is overwritten in place.
 */
#include "vehicles/damage/DamageProfile.h"

#include <algorithm>
#include <cmath>

#include "engine/base/FirstUse.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/Damageable.h"
#include "vehicles/damage/SimpleHull.h"

namespace Vrumble {

DEFINE_TYPE(DamageProfile,
            FIELDS(integrityPerSegment, segmentPolicy, damageTimeGap, collisionCoefficient, taggedCoefficients,
                   layeredCoefficients) NAMED_FIELD(playerOnlyTags, TagPopup()) NAMED_FIELD(ignoreTags, TagPopup()))

namespace {

DamageProfile& Actual() {
    static FirstUse<DamageProfile> profile;
    return profile;
}

}  // namespace

const DamageProfile& DamageProfile::Current() {
    return Actual();
}

void DamageProfile::SetActualProfile(const DamageProfile& profile) {
    Actual() = profile;
}

bool DamageProfile::TryProvideVrumble(const Collision& collision, Damage& damage, float addCoefficient) const {
    const SceneObject* object = collision.object;
    const float coefficient = object ? ComputeCoefficient(*object) : 0;
    // `damage` is written only when the result is true. A collision without an object has
    // coefficient 0 and ends here.
    if (coefficient <= 0) return false;
    damage = GetBaseDamage(collision, coefficient * addCoefficient);
    return true;
}

Damage DamageProfile::GetBaseDamage(const Collision& collision, float coefficient) const {
    // The coefficient scales the impulse, not the finished damage, so it passes through
    // ImpulseToDamage too.
    return DamageSource::FromCollision(collision).Damage(ImpulseToDamage(collision.impulse.Length() * coefficient));
}

float DamageProfile::ComputeCoefficient(const SceneObject& object) const {
    const float tagged = GetTaggedCoefficient(object.Tag());
    // The layer only adds to a positive tag coefficient, so an ignored tag stays at 0 on every
    // layer. An unlisted tag with a layer entry of 0.5 gives 1 + 0.5 = 1.5.
    return tagged > 0 ? tagged + GetLayerAdditionalCoefficient(object.Layer()) : 0;
}

float DamageProfile::GetTaggedCoefficient(std::string_view tag) const {
    // Comes first, so a tag in both lists is ignored.
    if (std::ranges::find(ignoreTags, tag) != ignoreTags.end()) return 0;
    const auto found = std::ranges::find(taggedCoefficients, tag, &TaggedCoefficient::tag);
    return found != taggedCoefficients.end() ? found->coefficient : 1;
}

float DamageProfile::GetLayerAdditionalCoefficient(int layer) const {
    // The first matching entry wins and entries aren't summed, so their order matters.
    for (const LayeredCoefficient& entry : layeredCoefficients)
        if (entry.layer & Layers({layer})) return entry.coefficient;
    return 0;
}

bool DamageProfile::CanDamagePlayer(const Collision& collision) const {
    if (playerOnlyTags.empty()) return true;
    const SceneObject* object = collision.object;
    return object && std::ranges::find(playerOnlyTags, object->Tag()) != playerOnlyTags.end();
}

float DamageProfile::GetResultingDamage(const Damage& damage, float armor, double lastDamageTime) const {
    // With a gap of 0.5 and a last hit at 10, hits before 10.5 take nothing.
    if (Time::Now() < lastDamageTime + damageTimeGap) return 0;
    const float result = Damageable::GetResultingDamage(damage, armor);
    const bool clamps = UseDamageClamping() && damage.options != DamageOptions::ForbidClamp;
    // A clamped hit takes exactly one segment, weak or strong: at 25 per segment, 3 and 80 both
    // become 25, while 0 stays 0.
    return clamps && result > 0 ? integrityPerSegment : result;
}

int DamageProfile::IntegrityToSegments(float integrity) const {
    // A segment that is partly left counts as whole: at 25 per segment, 51 gives 3.
    return static_cast<int>(std::ceil(integrity / integrityPerSegment));
}

bool DamageProfile::UseSegments(const SimpleHull* hull, int& segmentCount) const {
    // The count is set even when the profile doesn't use segments and the result is false.
    segmentCount = hull ? IntegrityToSegments(hull->IntegrityRemains()) : 0;
    return hull && UseSegments();
}

}  // namespace Vrumble
