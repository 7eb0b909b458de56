/*
 * Runs finished props, sectors and cars from the assets in a live physics world. A prefab is
 * placed at the origin, the player's car calls on it to set it off, and the effect is read from
 * object states or from the velocity of a parked police car. Random numbers, physics layers, the
 * vehicle registry and the current mission are global, so the order of steps within a test
 * matters.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Shape.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scenes.h"
#include "ride/PlayerCar.h"
#include "ride/police/ArcadeCopAsset.h"
#include "ride/police/EnemyTypeSettings.h"
#include "ride/police/Pursuit.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/props/forces/Donut.h"
#include "world/props/motion/FixedRotation.h"
#include "world/props/motion/LookToTarget.h"
#include "world/props/motion/PathFollow.h"
#include "world/props/placing/ParkingSpot.h"

namespace Vrumble {
namespace {

/// The district's own templates on an empty ground, with real cars.
class AttractionsTest : public GameTest {
protected:
    // The fixed seed makes random choices repeat from run to run. The ground box is 1 high and
    // centred at y = -0.5, so its top is at y = 0, just below the cars, which are set down at 0.1.
    AttractionsTest() {
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        Random::Shared() = Random(1);
        SceneObject& ground = *SceneObject::Create("Ground");
        ground.SetLayer(Literals::LAYER::Ground);
        ground.GetTransform().SetPosition({0, -0.5f, 0});
        ground.Add<BoxCollider>()->SetSize({400, 1, 400});
    }
    // Runs before the destructor of GameTest, so the objects go while the base fixture still
    // exists.
    ~AttractionsTest() override { Scenes::CloseAll(); }

    SceneObject& Place(const std::string& path, float heading = 0) {
        SceneObject& copy =
            *Instantiate(*Assets::Load<SceneObject>("Prefabs/" + path), {Vector3(), Quaternion::Euler(0, heading, 0)});
        // Two frames let the new copy start up before a test looks at it or drives into it.
        Step(2);
        return copy;
    }
    /// The player's car appears at the origin, and is far away again a moment later.
    void Visit() {
        VehicleController& car = PlayerCar::CreatePlayer(Placement({0, 0.1f, 0}));
        Step(3);
        // Far enough to keep the car out of later measurements, yet still on the ground, which
        // reaches 200 to each side.
        car.GetTransform().SetPosition({100, 0.1f, 100});
        Step(2);
    }
    static VehicleController& ParkPatrol(Vector3 place) {
        VehicleController& car = Assets::Load<ArcadeCopAsset>("Cars/Police/Patrol")->CreateVehicle({.place = place});
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
        // The extra armour keeps the car from being wrecked by the very pushes that are to be
        // measured.
        car.Hull().IncreaseArmor(1e6f);
        return car;
    }
    /// The largest change of the car's velocity from one frame to the next in so many seconds, in m/s.
    float HardestJolt(const VehicleController& car, float seconds) {
        // The simulation moves on while this measures, so two calls in a row cover two successive
        // spans of time. Two seconds are 120 frames.
        float hardest = 0;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            const Vector3 before = car.GetBody()->Velocity();
            Step();
            hardest = std::max(hardest, Distance(before, car.GetBody()->Velocity()));
        }
        return hardest;
    }
};

TEST_F(AttractionsTest, CarParkHasACarOnEachSpot) {
    const SceneObject& sector = Place("Sectors/Downtown/Car Park");
    const std::vector<ParkingSpot*> spots = sector.GetAllInChildren<ParkingSpot>();
    // With no spots the loop below would pass without checking a thing.
    ASSERT_FALSE(spots.empty());
    for (const ParkingSpot* spot : spots) {
        // Only direct children of the sector are counted, by a Shape on them or below them.
        // Exactly one has to be within half a metre, so two cars on one spot fail as well as none.
        const auto standsThere = [&](const Transform* thing) {
            return thing->GetInChildren<Shape>() && Distance(thing->Position(), spot->GetTransform().Position()) < 0.5f;
        };
        EXPECT_EQ(std::ranges::count_if(sector.GetTransform().Children(), standsThere), 1);
    }
}

TEST_F(AttractionsTest, BalloonCartHasConfettiForAFinishedMissionOnly) {
    // The unfinished case has to come first, because ForceComplete changes the current mission for
    // the rest of the test.
    for (const bool isDone : {false, true}) {
        if (isDone) MissionController::CurrentMission().ForceComplete();
        SceneObject& cart = Place("Attractions/BalloonCart");
        Visit();
        EXPECT_TRUE(cart.GetTransform().Find("Splinters")->Owner().IsActive());
        EXPECT_EQ(cart.GetTransform().Find("Confetti")->Owner().IsActive(), isDone);
        // Cart and player's car both go, so the second round starts with a new cart and a single
        // player.
        DestroyNow(&cart);
        DestroyNow(&VehicleRegistry::CurrentPlayer()->Owner());
    }
}

TEST_F(AttractionsTest, BurstingDoughnutPushesACarBesideIt) {
    const Donut& wheel = *Place("Attractions/RollingDoughnut").GetInChildren<Donut>();
    Visit();
    StepSeconds(1.5);
    // Stops the wheel from rolling on, so that the police car stays 3.2 beside it until it bursts.
    wheel.Get<Body>()->SetKinematic(true);
    const Vector3 place = wheel.GetTransform().Position();
    const VehicleController& cop = ParkPatrol({place.x + 3.2f, 0.1f, place.z});
    // Quiet first, then the push: with the 5 frames of Visit and the 1.5 seconds of waiting, the
    // burst has to fall between about 2.3 and 2.8 seconds after the player appeared.
    EXPECT_LT(HardestJolt(cop, 0.7f), 1);
    EXPECT_GT(HardestJolt(cop, 0.5f), 1.5f);
}

TEST_F(AttractionsTest, MagnetFlingsAwayWhatItHasLifted) {
    Place("Attractions/ScrapMagnet");
    Visit();
    const VehicleController& cop = ParkPatrol({0, 0.1f, -2});
    // While it is being lifted the car may be jerked by less than 8 m/s in a frame. The throw has
    // to come between 2.8 and 3.2 seconds after parking.
    EXPECT_LT(HardestJolt(cop, 2), 8);
    StepSeconds(0.8);
    EXPECT_GT(HardestJolt(cop, 0.4f), 5);
}

TEST_F(AttractionsTest, WindsockKeepsItsWayAndPeriscopeFollowsTheGulls) {
    const auto sock = [this](float heading) {
        return Place("Attractions/ScrapMagnet", heading).GetInChildren<FixedRotation>()->GetTransform().Forward();
    };
    // The two copies are a quarter turn apart. A sock that turned with its parent would give
    // directions about 1.41 apart.
    EXPECT_LT(Distance(sock(0), sock(90)), 0.01f);

    const SceneObject& park = Place("Sectors/Downtown/Fountain Park");
    StepSeconds(2);
    const Transform& eye = park.GetInChildren<Common::LookToTarget>()->GetTransform();
    const Vector3 way = park.GetInChildren<PathFollow>()->GetTransform().Position() - eye.Position();
    // A dot product of 0.99 allows about 8 degrees between the view and the gulls.
    EXPECT_GT(Dot(eye.Forward(), way.Normalized()), 0.99f);
}

TEST_F(AttractionsTest, FootballRollsOnceItsGroundStands) {
    SceneObject& ball = Place("Props/Football");
    Step(2);
    EXPECT_FALSE(ball.Get<Body>()->IsKinematic());
}

TEST_F(AttractionsTest, BulwarkRamsItsColleaguesUnhurt) {
    auto& police = *Assets::Load<EnemyTypeSettings>("Settings/Police/Normal");
    // Raises the pursuit to its highest rank first, so that rank doesn't keep the Bulwark out of
    // the random choice.
    Pursuit::GainPoints(Pursuit::MaxRankEver * Pursuit::kPointsPerRank);
    const Transform& target = SceneObject::Create("Target")->GetTransform();
    for (const auto& [other, hurts] : {std::pair(CarGroup::Cop, false), {CarGroup::Faker, true}}) {
        VehicleController* bulwark = nullptr;
        // The type can't be asked for directly, so cars are drawn until a Bulwark comes and the
        // others are destroyed at once. The limit of 100 turns a missing type into a failure
        // instead of an endless loop.
        for (int tries = 0; tries < 100 && !bulwark; ++tries) {
            VehicleController* car = police.SpawnRandomAvailable(target, [](auto...) { return Vector3(0, 0.1f, 0); });
            ASSERT_TRUE(car);
            car->ModelName() == "Bulwark" ? void(bulwark = car) : DestroyNow(&car->Owner());
        }
        ASSERT_TRUE(bulwark);
        VehicleRegistry::TryRegisterVehicle(*bulwark, CarGroup::Cop);
        VehicleController& victim =
            Assets::Load<ArcadeCopAsset>("Cars/Police/Patrol")->CreateVehicle({.place = Vector3(0, 0.1f, 7)});
        VehicleRegistry::TryRegisterVehicle(victim, other);
        StepSeconds(0.5);
        // At 22 m/s the car could cover about 13 metres in the 0.6 seconds that follow, well over
        // the 7 to the victim.
        bulwark->GetBody()->SetVelocity({0, 0, 22});
        StepSeconds(0.6);
        // Shows that the crash really happened; without it, an unhurt Bulwark could just as well
        // have missed.
        EXPECT_LT(victim.Hull().RelativeIntegrity(), 1);
        EXPECT_EQ(bulwark->Hull().RelativeIntegrity() < 1, hurts);
        DestroyNow(&bulwark->Owner());
        DestroyNow(&victim.Owner());
    }
}

}  // namespace
}  // namespace Vrumble
