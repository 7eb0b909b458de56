/*
 * Tests the parts behind the opponents one by one on an empty floor: rating, manager, choice of
 * presets, placers, the leader's distance, bonuses and weapons. The fixture prepares layers,
 * random numbers and a started mode without rules before any car is made. Make gives an opponent
 * that is simulated only, and Join also enters it into a rating with a score. Tests change the one
 * shared settings object directly, before the step that should react to it.
 */
#include <gmock/gmock.h>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "SetFields.h"
#include "app/profile/Profile.h"
#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/events/Disposable.h"
#include "engine/math/AnimationCurve.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"
#include "ride/GameMode.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/opponents/FakerBonusDistributor.h"
#include "ride/deathmatch/opponents/FakerCreator.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/placing/OlderFakerPlacer.h"
#include "ride/deathmatch/placing/PositionCheckers.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRating.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "ride/deathmatch/settings/FakerStats.h"
#include "ride/deathmatch/settings/FakerTickStats.h"
#include "scoring/sheets/Score.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/map/IPositionBunchProvider.h"

namespace Vrumble::Deathmatching {

namespace {

using ScoreSystem::Score;
using testing::ElementsAre;

// A source of places whose list a test can replace while a placer already holds its address.
class ListedPoints final : public Component, public IPositionBunchProvider {
    REFLECT_CLASS(ListedPoints, BASES(Component))
public:
    std::vector<Vector3> GetPoints() const override { return list; }
    std::vector<Vector3> list;
};

/// Opponents on an empty floor of 100 m, in a ride without rules.
class OpponentsTest : public GameTest {
protected:
    OpponentsTest() {
        Physics::SetLayers(LayerTable());
        // A fixed seed makes the shared random numbers the same in each run.
        Random::Shared() = Random(1);
        GameMode::None::Instance().Init();
        GameMode::None::Instance().Start();
        // The box is 1 high with its middle at -0.5, so the floor's surface lies at height 0. It
        // reaches 50 to each side.
        AddBox({0, -0.5f, 0}, {100, 1, 100}).SetLayer(Literals::LAYER::Ground);
    }
    // Boxes and cars must not remain for the next test, where they would block places.
    ~OpponentsTest() override { Scenes::CloseAll(); }

    static SceneObject& AddBox(Vector3 middle, Vector3 size) {
        SceneObject& box = *SceneObject::Create("box");
        box.GetTransform().SetPosition(middle);
        box.Add<BoxCollider>()->SetSize(size);
        return box;
    }
    static std::vector<std::string> Names(int count) {
        std::vector<std::string> names;
        for (int i = 0; i < count; ++i) names.push_back("bot " + std::to_string(i));
        return names;
    }
    std::shared_ptr<Faker> Make() {
        const std::shared_ptr<Faker> faker = creator.Create({});
        faker->ToSimulation();
        return faker;
    }
    // The kills are written straight into the table, while the score goes through the opponent
    // itself. It comes last, so the rating ranks the newcomer with its kills already in place.
    std::shared_ptr<Faker> Join(DeathmatchRating& rating, int score, int kills = 0) {
        const std::shared_ptr<Faker> faker = Make();
        rating.OnContestantAppears({*faker, Time::Now()});
        rating.FindContestant(faker->Name()).contestant->kills = kills;
        faker->IncreaseScore(score);
        return faker;
    }
    // Totals include the value of kills, so they can be higher than the bare scores.
    static std::vector<int> Totals(const DeathmatchRating& rating, const DeathmatchRating::Standings& standings) {
        std::vector<int> totals;
        for (const DeathmatchContestant& each : standings) totals.push_back(rating.GetRatingScore(&each));
        return totals;
    }

    FakerSettings& settings = FakerSettings::Current();
    FakerCreator creator{Names(200), settings, [](Transform&) { return nullptr; }};
};

TEST_F(OpponentsTest, WreckingTheLeaderPaysThePlayerByThatPlace) {
    DeathmatchRating rating({.placeBonusCoefficient = {1, 0.5f}});
    const auto a = Join(rating, 700, 2), b = Join(rating, 1600);
    // An ordinary opponent's car plays the player's part and becomes it for the rating by the next
    // line.
    VehicleController& player = *Make()->Car();
    rating.OnPlayerAppears(player);
    DisposableSet following;
    // No deathmatch mode exists here to pass on the player's points, so the test does it.
    following.Add(Score::OnScoreIncreased().Subscribe([&](const auto&) { rating.SetPlayerScore(); }));
    Score::GainVrumblePoints("test", 900, false);
    // A kill is worth 500 in the total: 700 + 2 * 500 = 1700 beats 1600, though the bare score is
    // lower.
    ASSERT_EQ(rating.CurrentLeaderWithCar().car, a->Car());

    // The victim led, so the first coefficient applies. The player's points rise from 900 to 2900,
    // and with 500 for the kill the total is 3400.
    a->Car()->Crash(DamageSource::FromWeapon(player.GetBody(), "gun"));
    EXPECT_EQ(Score::CurrentGame().VrumblePoints(), 2900);
    EXPECT_THAT(Totals(rating, rating.GetSortedActives()), ElementsAre(3400, 1600));
    EXPECT_EQ(rating.CurrentLeaderWithCar().contestant, rating.PlayerAsContestant());

    // The standings hold the wrecked player, and stay as they were prepared but for what the player still gains.
    player.Crash(DamageSource::FromName("punish"));
    // A wrecked player can't lead, so the lead passes to 1600 although 3400 is more.
    EXPECT_EQ(rating.CurrentLeaderWithCar().car, b->Car());
    // From here the standings are fixed for the others: the 5000 are ignored, while the player's
    // 250 still count, 3400 + 250 = 3650.
    rating.PrepareGameOverStats();
    b->IncreaseScore(5000);
    Score::GainVrumblePoints("explosion", 250, false);
    EXPECT_THAT(Totals(rating, rating.GameOverStats()), ElementsAre(3650, 1600));
}

TEST_F(OpponentsTest, OnlyAnotherLivingContestantGetsAKill) {
    DeathmatchRating rating({.placeBonusCoefficient = {1, 0.5f}});
    // With equal totals the one who had them first leads. The other is second, so wrecking it pays
    // by the coefficient 0.5.
    const auto first = Join(rating, 300), tied = Join(rating, 300), third = Join(rating, 100);
    EXPECT_EQ(rating.CurrentLeaderWithCar().car, first->Car());
    // The damage is far beyond what a car endures, and the name tells who caused it.
    tied->TakeDamage(1e6f, 0, third->Name());
    EXPECT_THAT(Totals(rating, rating.GetSortedActives()), ElementsAre(100 + 1500 + 500, 300));

    // Four ways to go without a kill for anyone: a cause that is no contestant, a killer who is
    // already dead, one's own weapon, and leaving. The totals must stay as they were.
    Join(rating, 1)->TakeDamage(1e6f, 0, "tick");
    Join(rating, 1)->TakeDamage(1e6f, 0, tied->Name());
    const auto clumsy = Join(rating, 1);
    clumsy->Car()->Crash(DamageSource::FromWeapon(clumsy->Car()->GetBody(), "mine"));
    Join(rating, 0)->CheckLeaveSession();  // in no mood to stay
    EXPECT_THAT(Totals(rating, rating.GetSortedActives()), ElementsAre(2100, 300));
    for (const auto& dead : {tied, clumsy}) EXPECT_EQ(rating.FindContestant(dead->Name()).contestant->kills, 0);
}

TEST_F(OpponentsTest, EachNameServesOnceAndTheMatchGoesOnWithoutMore) {
    // Eight names are too few and already stop the constructor, while the nine distinct ones below
    // are accepted.
    EXPECT_THAT([&] { FakerManager(settings, Names(8)); },
                testing::ThrowsMessage<OutOfRangeError>(testing::HasSubstr("current: 8")));

    std::vector<std::string> names = Names(9);
    // The player's own name and the repeated one must be ignored, which leaves nine.
    names.insert(names.end(), {Profile::Name(), Profile::Name(), names[0]});
    // Everybody leaves as soon as possible, so the names are used up and the field ends empty.
    settings.tickStats.leaveChance = 100;
    settings.tickStats.duration = 2;
    FakerManager manager(settings, names);
    // A multiset keeps repeats that a set would hide. Its order by text matches Names(9), as the
    // numbers have one digit.
    std::multiset<std::string> seen;
    const Disposable listening =
        manager.FakerAppeared().Subscribe([&](const auto& args) { seen.insert(args.faker.Name()); });
    manager.SimulateTime(61);
    // 61 s hold 30 whole ticks of 2 s, and the one begun after them counts as well.
    EXPECT_EQ(manager.TickCounter(), 31);
    EXPECT_THAT(seen, testing::ElementsAreArray(Names(9)));
    EXPECT_THAT(manager.Fakers(), testing::IsEmpty());
}

TEST_F(OpponentsTest, TheFieldIsFilledUpTowardsItsPreferredLevel) {
    settings.fakerStatsPresets = {
        {.carLevel = 1, .weight = 1}, {.carLevel = 3, .weight = 0.5f}, {.carLevel = 5, .weight = 0.25f}};
    // Level times weight gives 1, 1.5 and 1.25, together 3.75; the preferred total is three times
    // that.
    EXPECT_FLOAT_EQ(settings.TotalPreferredLevel(), 11.25f);
    settings.bonusWeightAdjustment = AnimationCurve::Linear(0, 1, 1, 1);  // the first that is tried is taken
    // The choice depends on what is missing to 11.25. An empty field gets the highest level, 5; at
    // 8 the gap is 3.25 and level 3 is taken; at 30 there is no gap and the lowest is enough.
    for (const auto& [total, level] : {std::pair(0.f, 5), {8.f, 3}, {30.f, 1}})
        EXPECT_EQ(settings.GetRandomFakerStats(total).carLevel, level);

    const FakerStats temper{.scoreIncrease = ChanceAdjustment::High, .takeDamage = ChanceAdjustment::Low};
    // Dividing by the first part cancels the scaling to percents. What remains are the basic
    // chances 0.2 and 0.1, raised by 2.5 for High and lowered by 0.4 for Low, against 0.7.
    const std::vector<float> parts = FakerTickStats().GetChances(temper).GetPercents();
    EXPECT_NEAR(parts[1] / parts[0], 0.2 * 2.5 / 0.7, 1e-5);
    EXPECT_NEAR(parts[2] / parts[0], 0.1 * 0.4 / 0.7, 1e-5);
}

TEST_F(OpponentsTest, ArePlacedInTheirOrderOnFreeGroundFacingTheTarget) {
    ListedPoints& points = *SceneObject::Create("points")->Add<ListedPoints>();
    Transform& target = SceneObject::Create("target")->GetTransform();
    EnemyPlacing::FakerPlacer placer(target, &points,
                                     std::make_shared<PhysicsSpherePositionChecker>(2, Layers({0, 8})));
    std::vector<std::shared_ptr<Faker>> placed;
    const Disposable listening = placer.EnemyPlaced().Subscribe([&](const auto& faker) { placed.push_back(faker); });
    const auto first = Make(), wrecked = Make(), second = Make();
    for (const auto& faker : {first, wrecked, second}) placer.AddEnemyToPlacing(faker);
    // Wrecked while it waits in the queue: it must be passed over without holding up the one
    // behind it.
    wrecked->Car()->Crash(DamageSource::FromName("test"));
    Step(3);
    EXPECT_THAT(placed, testing::IsEmpty()) << "there are no points";

    // The house stands on the ground around z = 30 and fills it from 25 to 35. The floor ends at
    // 50, so z = 80 has nothing beneath it.
    AddBox({0, 4, 30}, {10, 8, 10});
    points.list = {{0, 0, 80}, {0, 0, 30}, {21, 2, 1}, {-19, 0, 1}};  // thin air, a house, and two good ones
    Step(3);
    // After three steps there is one placement, although two good points are free; the next
    // opponent follows in later steps.
    ASSERT_THAT(placed, ElementsAre(first));
    // The point (21, 2, 1) becomes (20, 0, 0): it is lowered to the ground and shifted by one in x
    // and z. The target at the origin then lies towards negative x.
    EXPECT_LT(Distance(first->Car()->GetTransform().Position(), {20, 0, 0}), 0.01f);
    EXPECT_LT(first->Car()->GetTransform().Forward().x, -0.99f);
    Step(5);
    EXPECT_THAT(placed, ElementsAre(first, second));
    EXPECT_FALSE(wrecked->IsInReality());
}

TEST_F(OpponentsTest, ThePlacerOfASceneCarriesItsPointsRoundWithItsTarget) {
    Transform& target = SceneObject::Create("target")->GetTransform();
    FakerPlacer& placer = *SceneObject::Create("placer")->Add<FakerPlacer>();
    Transform& ahead = SceneObject::Create("ahead")->GetTransform();
    // The placer still stands at the origin without a turn, so this is also the point's place
    // relative to it.
    ahead.SetPosition({0, 0, 20});
    ahead.SetParent(&placer.GetTransform());
    SetReference(placer, "points", ahead, JsonValue::array({"#"}));
    placer.InitTarget(target);
    // A quarter turn about the vertical makes the target's forward +x, so 20 ahead of x = 5 is
    // (25, 0, 0).
    target.SetPositionAndRotation({5, 0, 0}, Quaternion::Euler(0, 90, 0));
    Step();

    const auto faker = Make();
    placer.Register(faker);
    Step(3);
    // The tolerance of 2 leaves room for the shift that placing makes.
    EXPECT_LT(Distance(faker->Car()->GetTransform().Position(), {25, 0, 0}), 2);
}

TEST_F(OpponentsTest, ALeaderKeepsWithinItsDistancesOfThePlayer) {
    // Default values take the place of the loaded ones. Without damage and leaving, the leader
    // can't drop out during the test.
    settings.tickStats = {};
    settings.tickStats.damageChance = settings.tickStats.leaveChance = 0;
    settings.leaderStats = {};
    FakerManager manager(settings, Names(9));
    manager.SimulateTime(10);
    // The ten simulated seconds have filled the field; from now on nobody should join.
    settings.tickStats.newFakePlayerChance = {};
    VehicleController& player = *Make()->Car();
    VehicleRegistry::RegisterPlayer(&player);
    const std::shared_ptr<Faker> leader = manager.Fakers().front();
    manager.InitPlacer(std::make_shared<EnemyPlacing::FakerPlacer>(
        player.GetTransform(), nullptr, std::make_shared<PhysicsSpherePositionChecker>(2, 0)));
    DeathmatchContestant contestant;
    manager.OnLeaderChanged({&contestant, leader->Car()});
    // Whoever enters the world stops at once, so that the leader's place can be compared after it
    // has entered.
    const Disposable parking = manager.EnteredReality().Subscribe([](const Faker& faker) { faker.Car()->TurnOff(); });
    manager.StartWork();
    StepSeconds(1.5);

    // An island of ground beyond the edge of the floor lets the leader enter the world around z =
    // 200.
    AddBox({0, -0.5f, 200}, {10, 1, 10}).SetLayer(Literals::LAYER::Ground);
    const float speed = leader->Car()->GetEngine().MaxSpeed();
    // Pairs of a distance from the player and the one expected 2 s later. From 650 the leader is
    // brought to half of it, from 60 it moves away at top speed, and from 10 it is put at 20.
    // These three stay simulated, which each round asserts first. From 200 it enters on the
    // island, so this pair has to be the last.
    for (const auto& [from, to] : {std::pair(650.f, 325.f), {60.f, 60 + 2 * speed}, {10.f, 20.f}, {200.f, 199.f}}) {
        ASSERT_FALSE(leader->IsInReality());
        leader->Car()->GetTransform().SetPosition({0, 0, from});
        StepSeconds(2);
        EXPECT_NEAR(leader->Car()->GetTransform().Position().z, to, 0.5) << from;
    }
    EXPECT_TRUE(leader->IsInReality());
}

TEST_F(OpponentsTest, ABonusWeaponReplacesTheCarsOwnOnlyWhenItFits) {
    // Without weight for powerups, each draw gives a weapon.
    const FakerBonusDistributor distributor({.powerupWeight = 0});
    const auto faker = Make();
    faker->ToReality();
    WeaponSystemInstaller& weapons = *WeaponExtensions::TryGetWeaponSystem(*faker->Car());
    // However many are handed out, one weapon is installed at a time: the new one takes the old
    // one's place.
    for (int i = 0; i < 10; ++i) {
        distributor.DistribureRandom(*faker);
        ASSERT_EQ(weapons.InstalledWeapons().size(), 1u);
    }
    const auto weapon = weapons.InstalledWeapons()[0].weapon;
    // With no mounting points no weapon fits, and the installed one must remain the very same
    // object.
    SetFields(weapons, R"({ "mountingPoints": [] })");
    distributor.DistribureRandom(*faker);
    ASSERT_EQ(weapons.InstalledWeapons().size(), 1u);
    EXPECT_EQ(weapons.InstalledWeapons()[0].weapon, weapon);
}

/// Unlike the player, an opponent can be hurt by its own weapons.
TEST_F(OpponentsTest, NoneStandsOnTheMinesThatItLays) {
    const WeaponSystem::WeaponEntry mines{Assets::Load<WeaponSystem::WeaponAsset>("Weapons/Mines"), nullptr};
    for (const FakerCar& each : settings.fakerCars) {
        // The cars stand in a row 8 m apart with the sixth at the origin, so the list needs at
        // least six. The first is at 8 * (0 - 5) = -40, still on the floor.
        VehicleController& car =
            each.carAsset->CreateVehicle({.place = Vector3(8.f * float(&each - &settings.fakerCars[5]), 0, 0)});
        // Registered as an opponent, since that group can be hurt by its own mines.
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Faker);
        WeaponSystemInstaller& weapons = *WeaponExtensions::TryGetWeaponSystem(car);
        ASSERT_TRUE(weapons.TryInstallWeapon(mines, false));
        weapons.InstalledWeapons()[0].weapon->Attack();
        Step(5);
        EXPECT_EQ(car.Hull().TakedDamage(), 0) << car.ModelName();
    }
}

TEST_F(OpponentsTest, AboutOneInFourArrivesArmed) {
    constexpr int Arrivals = 4000;
    int armed = 0;
    // The second roll is made just for arrivals that won a bonus; those whose bonus is no powerup
    // are armed.
    for (int i = 0; i < Arrivals; ++i)
        armed += settings.tickStats.IsRolledBonus() && !settings.bonusStats.IsPowerupRolled();
    // Accepts 1000 give or take 200, a share between 20 and 30 percent.
    EXPECT_NEAR(armed, Arrivals / 4, Arrivals / 20);
}

}  // namespace

}  // namespace Vrumble::Deathmatching
