#include <array>
#include <cstdio>
#include <unordered_set>

#include "Thumbs.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ride/RideSceneTest.h"

namespace Vrumble {
namespace {

constexpr int Minutes = 5;
constexpr int Rides = 10;
constexpr float Close = 20;            ///< m between the player and police who are after him
constexpr float Touching = 5.5f;       ///< m between the middles of two cars
constexpr float StandingSpeed = 1.5f;  ///< m/s

/// What a player goes through in one minute of a ride. Cars are counted on average.
struct Minute {
    double police = 0;
    double close = 0;
    double standing = 0;
    double hits = 0;    ///< that he took from police
    double wrecks = 0;  ///< of his own car

    void Print(int number) const {
        std::printf("minute %d: %.1f police, %.1f close, %.2f standing, %.1f hits, %.1f wrecks\n", number, police,
                    close, standing, hits, wrecks);
    }
};

/// Long rides of a player who isn't stopped by a wrecked car.
class LongPursuitTest : public RideSceneTest {
protected:
    void Ride(int seed) {
        Random::Shared() = Random(std::uint64_t(seed));
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step();
        ride = Scenes::FindFirst<GameService>();
        ride->OnGoClicked();
        Thumbs thumbs;
        known.clear();
        float taken = 0;
        while (GameMode::TimeSinceStart() < 60 * Minutes && CarExtensions::IsInGame(ride->CurrentCar())) {
            thumbs.Think();
            Step();
            Minute& minute = minutes[std::size_t(std::min(GameMode::TimeSinceStart() / 60, Minutes - 1.0))];
            const bool isTouched = LookAtPolice(minute);
            SimpleHull& hull = ride->CurrentCar()->Hull();
            minute.hits += isTouched && hull.TakedDamage() > taken ? 1.0 / Rides : 0;
            if (hull.RelativeIntegrity() < 0.4f && hull.Repair()) minute.wrecks += 0.6 / Rides;
            taken = hull.TakedDamage();
        }
    }

    /// Whether one of them is at the player's car.
    bool LookAtPolice(Minute& minute) {
        constexpr double share = 1.0 / (60 * 60 * Rides);
        const Vector3 player = ride->CurrentCar()->GetTransform().Position();
        bool isTouched = false;
        for (const VehicleController* car : VehicleRegistry::GetGroup(CarGroup::Cop)) {
            const Vector3 place = car->GetTransform().Position();
            if (known.insert(car->Id()).second)
                EXPECT_FALSE(PhysicsExtensions::IsInCameraViewport(place, 0)) << "it came out of nowhere";
            minute.police += share;
            minute.close += Distance(place, player) < Close ? share : 0;
            minute.standing += car->PhysicalModel()->GetSpeed() < StandingSpeed ? share : 0;
            isTouched |= Distance(place, player) < Touching;
        }
        return isTouched;
    }

    std::array<Minute, Minutes> minutes;
    std::unordered_set<ObjectId> known;
};

TEST_F(LongPursuitTest, PoliceBecomeAPack) {
    for (int seed = 1; seed <= Rides; ++seed) Ride(seed);
    for (int i = 0; i < Minutes; ++i) minutes[std::size_t(i)].Print(i + 1);
    EXPECT_LT(minutes.front().close, 1.2) << "a ride begins lightly";
    EXPECT_GT(minutes.back().close, 1.8);
    for (const Minute& minute : minutes) {
        EXPECT_LT(minute.standing, 0.15 * minute.police);
        EXPECT_GT(minute.hits, 2);
        EXPECT_LT(minute.hits, 40);
    }
}

}  // namespace
}  // namespace Vrumble
