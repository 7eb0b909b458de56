/*
 * Checks the life of a powerup: its start, its replacement by a newer one, its end, and how it is
 * found by name or by key. Noted writes its starts and ends to the list of notes, which the tests
 * compare and empty. A powerup starts only while the game mode is playing, so the tests call
 * mode.Start first. The last two tests follow Ghost, whose end depends on what is around the car.
 */
#include "combat/powerups/Ghost.h"
#include "combat/powerups/InstantiativePowerup.h"
#include "combat/powerups/PowerupName.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/PhysicsTest.h"
#include "ride/GameMode.h"
#include "ride/PlayerCar.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

using testing::ElementsAre;

// Shared by all tests in this file, so a test that adds notes has to empty the list with
// std::exchange, or the next one would find them.
std::vector<std::string> notes;

/// Notes when it starts and ends.
class Noted : public InstantiativePowerup {
    REFLECT_CLASS(Noted, BASES(InstantiativePowerup))
public:
    float Duration() const override { return duration; }
    std::string name = "a";
    float duration = 3;

protected:
    void OnStart() override {
        notes.push_back(name + " starts");
        // With no parent the effect becomes a root of the scene, which is where CountEffects looks
        // for it.
        CreateFX(Vector3(), Quaternion(), nullptr);
    }
    void OnEnd() override {
        notes.push_back(name + " ends");
        InstantiativePowerup::OnEnd();
    }
    SceneObject* GetFXTemplate() const override { return Assets::Load<SceneObject>("Prefabs/Effects/LabeledIcon"); }
};

std::shared_ptr<Noted> Make(const char* name, float duration) {
    auto powerup = Powerup::Create<Noted>();
    powerup->name = name;
    powerup->duration = duration;
    return powerup;
}

class PowerupTest : public PhysicsTest {
protected:
    PowerupTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(400);
        mode.Init();
    }
    // The mode is a shared instance. If it stayed current, a later test could find a ride playing
    // where it expects none.
    ~PowerupTest() override { GameMode::ResetCurrent(); }

    static VehicleController& Park(Vector3 position) {
        return VehicleCatalogue::GetVehicleAsset("Mamba").CreateVehicle({.place = position});
    }
    static int CountEffects() {
        return int(std::ranges::count(Scenes::Active()->Roots(), "LabeledIcon(Clone)", &SceneObject::Name));
    }
    static int LayerOf(const VehicleController& car) { return car.GetBody()->Owner().Layer(); }

    GameMode& mode = GameMode::None::Instance();
};

// The second starts at 2 s and ends the first a second early. The instant one starts and ends on
// the spot and leaves the second running, although it is of the same class. The second is still on
// at about 4.5 s and over by 5.5 s, 3 s after its own start.
TEST_F(PowerupTest, NewerOneOfItsClassTakesOver) {
    Make("early", 3)->Activate("test");
    EXPECT_THAT(std::exchange(notes, {}), ElementsAre()) << "no ride is playing";
    mode.Start();
    Make("first", 3)->Activate("test");
    StepSeconds(2);
    Make("second", 3)->Activate("test");
    Step();
    EXPECT_EQ(CountEffects(), 1);
    Make("instant", 0)->Activate("test");
    StepSeconds(2.5);
    EXPECT_THAT(std::exchange(notes, {}),
                ElementsAre("first starts", "first ends", "second starts", "instant starts", "instant ends"));
    StepSeconds(1);
    EXPECT_THAT(std::exchange(notes, {}), ElementsAre("second ends"));
    EXPECT_EQ(CountEffects(), 0);
}

// The exception leaves Activate, but the end was already arranged: it comes after the default 3 s
// under the default name "a". No start is noted, because the override throws instead of noting
// one.
TEST_F(PowerupTest, EndsAlsoWhenItsStartHasFailed) {
    struct Failing final : Noted {
        void OnStart() override { throw InvalidOperationError("no fuel"); }
    };
    mode.Start();
    const auto powerup = std::make_shared<Failing>();
    EXPECT_THROW(powerup->Activate("test"), InvalidOperationError);
    EXPECT_THAT(notes, ElementsAre());
    StepSeconds(3.1);
    EXPECT_THAT(std::exchange(notes, {}), ElementsAre("a ends"));
}

TEST_F(PowerupTest, CanBeHadByNameWhenItIsRegistered) {
    EXPECT_TRUE(PowerupName("Ghost").Exists());
    EXPECT_EQ(Powerup::Create("Ghost")->TypeName(), "Ghost");
    EXPECT_FALSE(PowerupName("Noted").Exists());
}

TEST_F(PowerupTest, DevelopersHaveThemByKeys) {
    mode.Start();
    VehicleController& car = PlayerCar::CreatePlayerFromAsset(VehicleCatalogue::GetVehicleAsset("Mamba"), {});
    const auto press = [this](std::initializer_list<Key> keys) {
        // All keys go down before the first is released, so that Control is still held when the
        // digit is pressed.
        for (Key key : keys) InputQueue::PressKey(key);
        for (Key key : keys) InputQueue::ReleaseKey(key);
        Step();
        Powerup::ProcessDebugInput();
        Step();
    };
    press({Key::LeftControl, Key::Digit2});
    EXPECT_EQ(LayerOf(car), Literals::LAYER::CAR) << "there is no tenth";
    press({Key::Digit2});
    EXPECT_EQ(LayerOf(car), Literals::LAYER::Ghost);
}

TEST_F(PowerupTest, GhostIsSolidAgainOnceItStandsClear) {
    mode.Start();
    VehicleController& car = PlayerCar::CreatePlayerFromAsset(VehicleCatalogue::GetVehicleAsset("Mamba"), {});
    VehicleController& other = Park({0, 0, 0.5f});
    Powerup::Create<Ghost>()->Activate(2.f);
    StepSeconds(4);
    // The ghost's 2 s are long over, but it stays one while the parked car overlaps it, and it
    // still can't be wrecked. Turning solid there would make the physics push the two apart. Once
    // the other is gone, two steps are enough.
    EXPECT_EQ(LayerOf(car), Literals::LAYER::Ghost) << "another car is in it";
    EXPECT_LT(Distance(car.GetTransform().Position(), {}), 1) << "they don't push each other";
    car.TakeDamage({.amount = 1e4});
    EXPECT_FALSE(car.IsDestroyed());
    DestroyNow(&other.Owner());
    Step(2);
    EXPECT_EQ(LayerOf(car), Literals::LAYER::CAR);
    car.TakeDamage({.amount = 1e4});
    EXPECT_TRUE(car.IsDestroyed());
}

TEST_F(PowerupTest, WreckOfAGhostStaysAWreck) {
    mode.Start();
    VehicleController& car = PlayerCar::CreatePlayerFromAsset(VehicleCatalogue::GetVehicleAsset("Mamba"), {});
    Powerup::Create<Ghost>()->Activate(1.f);
    Step();
    car.Crash(DamageSource::FromName("timer"));
    const int layer = LayerOf(car);
    EXPECT_NE(layer, Literals::LAYER::Ghost);
    // The ghost's end falls due at 1 s, within this wait. It must not put the layer of a living
    // car on the wreck.
    StepSeconds(2);
    EXPECT_EQ(LayerOf(car), layer);
}

}  // namespace
}  // namespace Vrumble
