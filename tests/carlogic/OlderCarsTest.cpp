/*
 * Checks the older cars piece by piece: hull, carma and text output on their own, the rest on cars
 * that are built from prefabs. Make loads a prefab by its model name and puts an instance into the
 * scene; a test then initialises, configures or launches what it needs, lets some time pass and
 * reads the result. A car is not running until Launch, and abilities need Init with their car
 * before that, so the order of these calls matters.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <memory>
#include <string>
#include <vector>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "carlogic/abilities/Jump.h"
#include "carlogic/abilities/SonicWave.h"
#include "carlogic/abilities/Warmup.h"
#include "carlogic/cars/CarController_old.h"
#include "carlogic/cars/CarSkinManager.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/cars/OldHull.h"
#include "carlogic/configs/CarConfig.h"
#include "carlogic/configs/CarConfig_prev.h"
#include "carlogic/configs/CarRawStats.h"
#include "carlogic/configs/ConfigExtensions.h"
#include "carlogic/handlers/WayCarmaMachine.h"
#include "carlogic/wheels/Chassis.h"
#include "carlogic/wheels/SteerAxle.h"
#include "carlogic/wheels/Wheel.h"
#include "core/effects/ReloadableState.h"
#include "core/effects/Resize.h"
#include "core/effects/TemporaryEffect.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Asset.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/Texture.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"
#include "vehicles/catalogue/upgrades/CarUpgradeProgression.h"
#include "vehicles/stats/VehicleStatsInfo.h"

namespace Vrumble {

namespace {

using testing::HasSubstr;

class OlderCars : public GameTest {
protected:
    // Runs before the destructor of the base class, so the cars go while the base of the fixture
    // still stands.
    ~OlderCars() override { Scenes::CloseAll(); }

    // T is the component by which the prefab is loaded, and so the interface that the test gets:
    // the same Stag can come as its own class or as a plain CarBehaviour.
    template <class T = Car_2axle_OldEngine>
    static T& Make(std::string_view model) {
        return *Instantiate(*Assets::Load<T>("Prefabs/Cars/" + std::string(model)));
    }
};

TEST(ConfigDifferencesTest, LeaveOutWhatIsTinyAndStandThreeOnALine) {
    const std::string text =
        ConfigExtensions::GetDiffsInfo({{"a", 1}, {"tiny", -0.001f}, {"b", -0.5f}, {"c", 2}, {"d", 3}});
    // The tiny entry takes no place in its line: a, b and c fill the first one although c is the
    // fourth in the list. A separator follows the last entry too.
    EXPECT_THAT(text, testing::MatchesRegex(
                          "a <color=#00FF00.*>1.00</color>,  b <color=#FF0000.*>-0.50</color>,  c .*\nd .*,  "));
}

TEST(OldHull, ArmourStopsAPartOfAHitAndWeakensTheRest) {
    const struct {
        float armor, amount, armorIgnore, taken;
    } cases[] = {{1, 10, 0, 3.75f}, {4, 10, 0, 0}, {4, 10, 10, 10}, {1, 3, 0, 0.25f}, {1, 2.99f, 0, 0}};
    for (const auto& each : cases) {
        OldHull hull({120, each.armor});
        int changes = 0;
        hull.IntegrityChanged().Subscribe([&] { ++changes; }).KeepForever();
        hull.TakeDamage({.amount = each.amount, .armorIgnore = each.armorIgnore, .source = {}});
        hull.TakeDamage({.amount = each.amount, .armorIgnore = each.armorIgnore, .source = {}});  // without any gap
        EXPECT_FLOAT_EQ(hull.TakedDamage(), 2 * each.taken) << each.armor << " " << each.amount;
        // A hit that is stopped entirely must not announce a change.
        EXPECT_EQ(changes, each.taken > 0 ? 2 : 0);
    }
}

TEST(WayCarma, GrowsAlongOneDirectionAndFallsWithEachTurn) {
    WayCarmaMachine carma(0.f);
    carma.AllowedDeviance = 15;
    for (int step = 0; step < 19; ++step) carma.OnPlayerMoved(10.f);
    EXPECT_FALSE(carma.IsPunishRequired());
    // 350 is 20 degrees from the last move but only 10 from the starting direction, across the
    // north. It counts as the same way, within the 15 allowed, and as the twentieth such move it
    // makes the punishment due.
    carma.OnPlayerMoved(350.f);
    EXPECT_TRUE(carma.IsPunishRequired());
    for (int step = 0; step < 15; ++step) carma.OnPlayerMoved(0.f);
    EXPECT_EQ(carma.Carma20ReachCount, 1);
    // The fifteen moves lead from 20 to 35. The count rises with each move from 32 on, at 32, 33,
    // 34 and 35, while the one for 20 has risen just once.
    EXPECT_EQ(carma.Carma32ReachCount, 4);
    // 20 degrees are more than the allowed 15, so this is a turn. It costs 6 of the 35 and does
    // not start again from zero.
    carma.OnPlayerMoved(20.f);
    EXPECT_THAT(carma.ToString(), testing::EndsWith("carma 29"));
}

TEST_F(OlderCars, AWheelComesUpToItsTorqueByTenthsAndTheRightOneSteersFurther) {
    const Car_2axle_OldEngine& car = Make("Stag");
    Wheel& wheel = *car.GetInChildren<Wheel>();
    // Each call adds a tenth of what is still missing: 100 of 1000, then 90 of 900, then 81 of
    // 810. The result depends on the number of calls, not on time.
    for (const float expected : {100.f, 190.f, 271.f}) {
        wheel.SetMotorTorque(1000);
        EXPECT_FLOAT_EQ(wheel.GetCollider()->MotorTorque(), expected);
    }
    // Letting go is not eased: one call takes the torque to zero.
    wheel.SetMotorTorque(0);
    EXPECT_EQ(wheel.GetCollider()->MotorTorque(), 0);

    SteerAxle& axle = *car.GetChassis()->GetSteerAxle();
    axle.maxSteerAngle = 28;
    axle.Steer(-1);
    // The two wheels share out the 28 degrees unevenly, 4 less on the left and 4 more on the
    // right.
    EXPECT_EQ(axle.Left()->SteerAngle(), -24);
    EXPECT_EQ(axle.Right()->SteerAngle(), -32);
}

TEST_F(OlderCars, ACarDoesNotTurnWithItsIgnitionOffAndCountsItsLifeFromTheFirstStart) {
    Car_2axle_OldEngine& car = Make("Stag");
    StepSeconds(1);
    EXPECT_EQ(car.Lifetime(), 0);
    car.Launch();
    car.SetDrivingInput({1, 1});
    StepSeconds(0.5);
    car.TurnOff();
    // Takes away the spin that is left from the turn; otherwise the car could go on rotating
    // without being steered, and the yaw would prove nothing.
    car.GetBody()->SetAngularVelocity({});
    const float yaw = car.GetTransform().Rotation().EulerAngles().y;
    EXPECT_GT(yaw, 10);
    StepSeconds(0.5);
    EXPECT_NEAR(car.GetTransform().Rotation().EulerAngles().y, yaw, 0.1);

    car.Launch();
    // Half a second with the ignition on and half a second off make 1. The second start does not
    // begin the count anew, and the second before the first one is not in it.
    EXPECT_NEAR(car.Lifetime(), 1, 0.01);
    EXPECT_THAT(CarStatsInfoProvider::ToString(car),
                testing::EndsWith("steer: left 00, right 00\nhull: 120 / 120 (1)"));
}

TEST_F(OlderCars, ACollisionHurtsByTheOtherSideAndByThePartThatIsHit) {
    const struct {
        const char *model, *tag;
        int layer;
        float amount;
    } cases[] = {{"Stag", "Ground", 0, 0},
                 {"Stag", "Car", 8, 100 * 0.5f},
                 {"Stag", "AI", 1, 100 * 0.5f * 8},
                 {"Boneshaker", "Car", 8, 100 * 0.5f * 0.6f}};
    for (const auto& each : cases) {
        // The models have different car classes, so the common base is asked for.
        auto& car = Make<CarBehaviour>(each.model);
        Collider& own = *car.GetTransform().Find("Bumpers")->Get<Collider>();
        // The factor belongs to this one collider, which is why the contact below has to name it
        // as the car's own side.
        car.SetCustomCoefficientFrom(own, 0.5f);
        Collider* other = SceneObject::Create("Other")->Add<BoxCollider>();
        other->Owner().SetTag(each.tag);
        other->Owner().SetLayer(each.layer);
        // Stays zero if no damage is announced, which is how the ground case may pass.
        float amount = 0;
        car.DamageTaked().Subscribe([&](const Damage& damage) { amount = damage.amount; }).KeepForever();
        car.Vrumble({&other->Owner(), nullptr, other, {0, 0, 10000}, {{&own, other, {}, {}}}});
        EXPECT_FLOAT_EQ(amount, each.amount) << each.model << " " << each.tag;
    }
}

TEST_F(OlderCars, AFlatConfigurationCountsInKilometresAnHourAndTellsItsDifferences) {
    auto& car = Make<CarController_old>("Boneshaker");
    const CarConfig_prev config = CarConfig_prev::LoadJson(R"({"maxSpeed": 100})");
    car.ApplyConfig(config);
    // The engine counts in metres a second, 100 / 3.6 = 27.78, while the configuration keeps the
    // number it was given.
    EXPECT_NEAR(car.GetEngine().MaxSpeed(), 27.78, 0.005);
    EXPECT_FLOAT_EQ(car.GetConfig().maxSpeed, 100);
    EXPECT_EQ(car.GetConfig().GetDifferencesInfo(config), "No differences");

    CarConfig_prev other = config;
    other.integrity -= 1;
    other.mass += 1000;
    // Too small to be told, yet it keeps its place: the expected text has two separators in a row
    // after the mass.
    other.drag += 0.005f;
    // Shown as +2.00, since the JSON above names only the top speed and leaves the stiffness at 0.
    other.sidewaysFriction.stiffness = 2;
    EXPECT_EQ(config.GetDifferencesInfo(other),
              "integrity <color=red>-1.00</color>,  mass <color=green>+1,000.00</color>,  ,  "
              "<color=yellow>Sideway friction curve:</color>\nstiffness <color=green>+2.00</color>");
}

TEST_F(OlderCars, TheLevelInTheGarageLiesOverTheConfiguration) {
    // The level has to be known before the configuration is applied, as that is when the stats of
    // the level are laid over it.
    Garage::SetLevel("Stag", 3);
    Car_2axle_OldEngine& car = Make("Stag");
    CarConfig::TryApplyFromResources(car);
    EXPECT_EQ(CarRawStats::FromCar(car), CarUpgradeProgression::LoadStats("Stag")->At(3));
    EXPECT_EQ(car.GetEngine().MaxSpeed(), CarConfig::GetFromResources(car)->engine.maxSpeed);

    const std::string captured = car.GetConfig().GetSavedData();
    // Saving, loading and applying must come back to the same text, so no field may get lost or
    // change its unit on the way.
    car.ApplyConfig(CarConfig::LoadJson(captured));
    EXPECT_EQ(car.GetConfig().GetSavedData(), captured);
}

TEST_F(OlderCars, ACutConfigurationLeavesTheCarAsItsTemplateMadeIt) {
    Car_2axle_OldEngine& car = Make("Stag");
    const std::string before = car.GetConfig().GetSavedData(), garage = GeneralJson::Write(Wealth::Total().GetGarage());
    // A reference into the loaded asset, so the cut below is made in the asset itself and not in a
    // copy.
    std::string& text = Assets::Load<TextAsset>("Configs/Car/Stag")->text;
    text.resize(text.size() / 2);
    std::string error;
    const Disposable listening = Console::Written().Subscribe([&](const Console::Message& message) {
        if (message.type == LogType::Error) error = message.text;
    });

    CarConfig::TryApplyFromResources(car);
    listening.Dispose();
    EXPECT_THAT(error, HasSubstr("Configs/Car/Stag.json"));
    // A text that breaks off in the middle must not be applied in part: neither the car nor the
    // garage may differ from what was noted before.
    EXPECT_EQ(car.GetConfig().GetSavedData(), before);
    EXPECT_EQ(GeneralJson::Write(Wealth::Total().GetGarage()), garage);
}

TEST_F(OlderCars, AnAbilityBeginsWithItsCarAndGoesRoundByItsTimes) {
    using enum ReloadableState::Kind;
    Car_2axle_OldEngine& car = Make("Stag");
    Jump& jump = *car.Get<Jump>();
    jump.Init(car);
    StepSeconds(1);
    // Init alone starts nothing, even after a second; the first reload begins with the launch.
    EXPECT_EQ(jump.CurrentState(), nullptr);

    car.Launch();
    StepSeconds(jump.ReloadDuration() / 4);
    EXPECT_NEAR(jump.CurrentState()->GetProgress(), 0.25, 0.01);
    // In the middle of a reload this still throws the car up, but the reload goes on from where it
    // was.
    jump.Activate();
    EXPECT_GT(car.GetBody()->Velocity().y, 5);
    EXPECT_NEAR(jump.CurrentState()->GetProgress(), 0.25, 0.01);
    // Ends the reload early, so the next activation finds the ability available and really enters
    // the active state.
    jump.CurrentState()->Interrupt();
    EXPECT_TRUE(jump.CheckAvailability());
    jump.Activate();
    EXPECT_TRUE(jump.IsIn(Active));
    Step(2);
    EXPECT_TRUE(jump.IsIn(Reloading));
}

TEST_F(OlderCars, ASonicWavePushesOthersAboveItsSpeedAndOnlyWhileTimeRuns) {
    Car_2axle_OldEngine& car = Make("Stag");
    car.Get<SonicWave>()->Init(car);
    car.Launch();
    SceneObject& crate = *SceneObject::Create("Crate");
    crate.Add<BoxCollider>();
    Body& body = *crate.Add<Body>();
    // Puts car and crate back to the same start, runs two frames with the given speed and time
    // scale and returns the crate's speed to the side. The crate stands 3 m to the right, so a
    // push away from the car shows in x.
    const auto push = [&](float speed, float timeScale) {
        car.GetTransform().SetPosition({});
        car.GetBody()->SetVelocity({0, 0, speed});
        crate.GetTransform().SetPosition({3, 0, 4});
        body.SetVelocity({});
        Time::SetScale(timeScale);
        Step(2);
        // The car is stopped before time runs again, so that it makes no new wave. The two frames
        // that follow would bring out a push that was given while time stood still.
        car.GetBody()->SetVelocity({});
        Time::SetScale(1);
        Step(2);
        return body.Velocity().x;
    };
    EXPECT_EQ(push(10, 1), 0);
    EXPECT_EQ(push(40, 0), 0);
    EXPECT_GT(push(40, 1), 0.5f);
}

TEST_F(OlderCars, SkinsGoRoundAndComeOffWithTheCar) {
    Car_2axle_OldEngine& car = Make("Loo");
    // The skin goes onto the shared material and not onto a copy for this car, so it would outlast
    // the car if nobody took it off.
    const Material& paint = *car.GetInChildren<Shape>()->SharedMaterial();
    std::vector<std::string> worn;
    for (const bool toUp : {true, true, true, false}) {
        car.Get<CarSkinManager>()->ChangeSkin(toUp);
        worn.push_back(paint.MainTexture() ? paint.MainTexture()->Name() : "");
    }
    // No skin is one of the three places in the round: the third step up arrives there, and a step
    // back leads to the last skin again.
    EXPECT_THAT(worn, testing::ElementsAre("Gilded", "Striped", "", "Striped"));
    DestroyNow(&car.Owner());
    EXPECT_EQ(paint.MainTexture(), nullptr);
}

TEST_F(OlderCars, ATemporaryEffectEndsByItsTimeOrWhenItIsTold) {
    Transform& thing = SceneObject::Create("Thing")->GetTransform();
    thing.SetLocalScale({1, 2, 1});
    TemporaryEffect effect(3, std::make_shared<Resize>(thing, 2));
    effect.Run();
    StepSeconds(2.9);
    EXPECT_EQ(thing.LocalScale(), Vector3(2, 4, 2));
    StepSeconds(0.2);
    EXPECT_EQ(thing.LocalScale(), Vector3(1, 2, 1));

    effect.Run().Terminate();
    // A scale that the effect has never set. If the terminated run still ended after its 3 s, it
    // would overwrite this one within the 4 s below.
    thing.SetLocalScale({5, 5, 5});
    StepSeconds(4);
    EXPECT_EQ(thing.LocalScale(), Vector3(5, 5, 5));
}

}  // namespace

}  // namespace Vrumble
