/*
 * Checks how a hit becomes lost integrity: the current damage profile turns a collision into an
 * amount, armour weakens it, and the hull subtracts the rest and raises its events. The profile is
 * static state, so a test that needs its own sets it before the hits, and the fixture puts an
 * empty one back. Time matters too, since a hull ignores a hit that follows a counted one too
 * closely.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/damage/DamageSettings.h"
#include "vehicles/damage/Damageable.h"
#include "vehicles/damage/SimpleHull.h"

using namespace Vrumble;

namespace {

/// The rules from a hit to what is left of a hull.
class HullTest : public GameTest {
protected:
    // Runs even when a test fails half-way, so the segment rules of one test don't reach the next.
    ~HullTest() override { DamageProfile::SetActualProfile({}); }

    static Damage Hit(float amount) { return {.amount = amount}; }
    /// What is left after one hit by a collision.
    static Collision Meet(SceneObject& other, float impulse) {
        // Adds a new BoxCollider to the other object on each call. The impulse is as long as the
        // number passed in, since 0.8² + 0.6² = 1: 100 gives (0, 80, 60).
        return {.object = &other, .collider = other.Add<BoxCollider>(), .impulse = {0, impulse * 0.8f, impulse * 0.6f}};
    }
};

}  // namespace

TEST_F(HullTest, ArmourWeakensHits) {
    // The rows fit (raw - 2.5 * a) / (1 + a), where a is the armour less the ignored part, but at
    // least 0: 100 against 2 gives 95 / 3 = 31.6667. Results of 0.25 and 0.5 become 0 while 0.6
    // stays, armour 1001 stops even a million, and negative or NaN input gives 0.
    struct {
        float raw, ignore, armor, expected;
    } const cases[] = {
        {100, 0, 2, 31.6667f}, {100, 1, 2, 48.75f}, {3, 0, 1, 0},       {8000, 500, 1300, 7.4906f},
        {10, 0, 0, 10},        {0.5f, 0, 0, 0},     {0.6f, 0, 0, 0.6f}, {1e6f, 0, 1001, 0},
        {100, 100, 4, 100},    {-5, 0, 0, 0},       {NAN, 0, 0, 0},
    };
    for (const auto& [raw, ignore, armor, expected] : cases)
        EXPECT_NEAR(Damageable::GetResultingDamage({.amount = raw, .armorIgnore = ignore}, armor), expected, 1e-3)
            << raw << " against " << armor << ", ignoring " << ignore;
}

TEST_F(HullTest, CollisionsHurtByWhatIsHit) {
    struct {
        const char* tag;
        int layer;
        float expected;
    } const cases[] = {{"Untagged", 0, 3}, {"Untagged", 5, 1}, {"AI", 5, 5}, {"Damage", 0, 6}, {"Ground", 0, 0}};
    // The tag goes before the layer: on layer 5 an untagged thing has factor 1, but "AI" has 5.
    // With factor 0 no damage is provided and the amount stays 0.
    for (const auto& [tag, layer, expected] : cases) {
        SceneObject* object = SceneObject::Create("thing");
        object->SetTag(tag);
        object->SetLayer(layer);
        Damage damage;
        EXPECT_EQ(DamageProfile::Current().TryProvideVrumble(Meet(*object, 100), damage, 0.5f), expected > 0) << tag;
        EXPECT_NEAR(damage.amount, 100 * expected * 0.5f * 0.1f, 1e-3) << tag << " on " << layer;
    }

    SimpleHull hull({.integrity = 120, .armor = 2});
    Damage damage;
    ASSERT_TRUE(DamageProfile::Current().TryProvideVrumble(Meet(*SceneObject::Create("wall"), 1000), damage));
    hull.TakeDamage(damage);
    // The wall gives 1000 * 3 * 0.1 = 300, armour 2 leaves (300 - 5) / 3 = 98.333, and 120 -
    // 98.333 is 21.667.
    EXPECT_NEAR(hull.IntegrityRemains(), 21.667, 1e-3);
}

TEST_F(HullTest, OneHitCountsAtATime) {
    SimpleHull hull({.integrity = 100, .armor = 0});
    int changes = 0;
    hull.IntegrityChanged().Subscribe([&] { ++changes; }).KeepForever();
    const auto hitAfter = [&](double seconds) {
        Step(1, seconds);
        return hull.TakeDamage(Hit(10)).effectiveAmount;
    };
    EXPECT_EQ(hitAfter(0), 10);
    EXPECT_EQ(hitAfter(0.3), 0);
    EXPECT_EQ(hitAfter(0.101), 10);  // the lost hit hasn't begun a new gap
    EXPECT_EQ(changes, 2);
    EXPECT_TRUE(hull.Repair(30));
    // 20 were lost and 30 repaired, so the surplus is dropped.
    EXPECT_EQ(hull.TakedDamage(), 0);
    EXPECT_EQ(hitAfter(0.1), 0);
    EXPECT_EQ(changes, 3);
}

TEST_F(HullTest, CrashesOnceAndForGood) {
    SimpleHull hull({.integrity = 100, .armor = 0});
    std::vector<std::string> events;
    hull.IntegrityChanged().Subscribe([&] { events.push_back("changed"); }).KeepForever();
    hull.Crashed().Subscribe([&](const DamageSource& source) { events.push_back(source.GetInfo()); }).KeepForever();

    const DamageResult result = hull.TakeDamage({.amount = 200, .source = DamageSource::FromName("rocket")});
    EXPECT_EQ(result.effectiveAmount, 150);
    // The hit is capped at 150, more than the hull had, and the 50 cut off are reported apart.
    EXPECT_EQ(result.reduceAmount, 50);
    EXPECT_TRUE(result.isFatal);
    // Lets the gap between hits pass, so the next 0 comes from the crash.
    Step(60);
    EXPECT_EQ(hull.TakeDamage(Hit(50)).effectiveAmount, 0);
    EXPECT_FALSE(hull.Repair());
    hull.Crash({});
    EXPECT_THAT(events, testing::ElementsAre("changed", "rocket"));
    EXPECT_EQ(hull.RelativeIntegrity(), 0);

    SimpleHull tough({.integrity = 120, .armor = 0});
    // The hit may take a quarter of the integrity: 0.25 * 120 = 30.
    EXPECT_EQ(tough.TakeDamage({.amount = 500, .maxIntegrityVolume = 0.25f}).effectiveAmount, 30);
}

TEST_F(HullTest, AddedArmourNeverCostsItsOwn) {
    SimpleHull hull({.integrity = 100, .armor = 5});
    hull.SetArmor(3);
    EXPECT_EQ(hull.Armor(), 5);
    hull.IncreaseArmor(2);
    // Counted from 5, not from the refused 3, which would give 5 here.
    EXPECT_EQ(hull.Armor(), 7);
    hull.IncreaseArmor(-2);
    EXPECT_EQ(hull.Armor(), 5);
}

TEST_F(HullTest, ModesMayTakeWholeSegments) {
    DamageProfile segments;
    segments.segmentPolicy = SegmentPolicy::ClampDamage;
    DamageProfile::SetActualProfile(segments);
    SimpleHull hull({.integrity = 120, .armor = 0});
    EXPECT_EQ(DamageProfile::Current().IntegrityToSegments(hull.IntegrityRemains()), 3);
    // A segment is 50, so 120 makes three begun ones, and a hit of 1 takes a whole one.
    EXPECT_EQ(hull.TakeDamage(Hit(1)).effectiveAmount, 50);
    Step(60);
    EXPECT_EQ(hull.TakeDamage({.amount = 1, .options = DamageOptions::ForbidClamp}).effectiveAmount, 1);
    EXPECT_EQ(DamageSettings::Current().GetActualProfile("no such mode").segmentPolicy, SegmentPolicy::None);
}

TEST_F(HullTest, SourcesTellWhatTheyWere) {
    using testing::ElementsAre, testing::Pair;
    SceneObject* truck = SceneObject::Create("Truck");
    SceneObject* hood = SceneObject::Create("Hood", &truck->GetTransform());
    hood->SetTag("AI");
    hood->SetLayer(8);
    Body* body = truck->Add<Body>();
    Collision collision = Meet(*hood, 1);
    collision.body = body;
    const DamageSource hit = DamageSource::FromCollision(collision);
    // The hood goes with its parent, so the source must have kept its texts itself.
    DestroyNow(truck);

    EXPECT_EQ(hit.GetInfo(), "BoxCollider::Hood (Truck)");
    EXPECT_EQ(hit.Initiator(), nullptr);
    using Value = Services::Value;
    EXPECT_THAT(hit.GetInfoMap(), ElementsAre(Pair("scr_name", Value("Hood")), Pair("type", Value("BoxCollider")),
                                              Pair("layer", Value(std::int64_t(8))), Pair("tag", Value("AI")),
                                              Pair("rigidbody", Value("Truck"))));
    EXPECT_THAT(DamageSource::FromName("Timer").GetInfoMap(), ElementsAre(Pair("scr_name", Value("Timer"))));
    EXPECT_EQ(DamageSource::FromName("Timer"), DamageSource::FromName("Timer"));
    EXPECT_NE(DamageSource::FromName("Body"), DamageSource::FromType<Body>());
}
