#include <array>
#include <cstdio>
#include <unordered_set>

#include "SetFields.h"
#include "Thumbs.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ride/RideSceneTest.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "scoring/missions/MissionSettings.h"

namespace Vrumble {
namespace {

constexpr int Minutes = 5;
constexpr int Rides = 6;
constexpr double FrameSeconds = 1.0 / 60;
constexpr float Close = 20;            ///< m between the player and police who are after him
constexpr float Touching = 5.5f;       ///< m between the middles of two cars
constexpr float StandingSpeed = 1.5f;  ///< m/s

/// What a player goes through in one minute of a ride, summed up over all rides.
struct Minute {
    double seconds = 0;

    // Seconds, for each car of the police.
    double police = 0;
    double close = 0;
    double standing = 0;

    double held = 0;  ///< seconds in which his own car stood
    int hits = 0;     ///< that he took from police
    int repairs = 0;  ///< without which he would be out

    double OnAverage(double sum) const { return sum / seconds; }
    double InAMinute(double sum) const { return 60 * sum / seconds; }
    void Print(int number) const {
        std::printf("minute %d: %.1f police, %.1f close, %.2f standing, %.1f hits, %.1f s held, %.1f repairs, %.0f s\n",
                    number, OnAverage(police), OnAverage(close), OnAverage(standing), InAMinute(hits), InAMinute(held),
                    InAMinute(repairs), seconds);
    }
};

/// Long rides of a player who isn't stopped by a wrecked car, against the normal police.
class LongPursuitTest : public RideSceneTest {
protected:
    LongPursuitTest() {
        MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}});
        SetFields(EnemyTypeSettingsSuite::Current(), R"({ "maxTutorialMission": 0, "earlyGameMaxMission": 0 })");
    }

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
            minute.seconds += FrameSeconds;
            const bool isTouched = LookAtPolice(minute);
            if (ride->CurrentCar()->PhysicalModel()->GetSpeed() < StandingSpeed) minute.held += FrameSeconds;
            SimpleHull& hull = ride->CurrentCar()->Hull();
            minute.hits += isTouched && hull.TakedDamage() > taken;
            minute.repairs += hull.RelativeIntegrity() < 0.5f && hull.Repair();
            taken = hull.TakedDamage();
        }
    }

    /// Whether one of them is at the player's car.
    bool LookAtPolice(Minute& minute) {
        const Vector3 player = ride->CurrentCar()->GetTransform().Position();
        bool isTouched = false;
        for (const VehicleController* car : VehicleRegistry::GetGroup(CarGroup::Cop)) {
            const Vector3 place = car->GetTransform().Position();
            if (known.insert(car->Id()).second) {
                EXPECT_FALSE(PhysicsExtensions::IsInCameraViewport(place, 0)) << "it came out of nowhere";
            }
            minute.police += FrameSeconds;
            minute.close += Distance(place, player) < Close ? FrameSeconds : 0;
            minute.standing += car->PhysicalModel()->GetSpeed() < StandingSpeed ? FrameSeconds : 0;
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
    const Minute &first = minutes.front(), &last = minutes.back();
    EXPECT_LT(first.OnAverage(first.close), 1.2) << "a ride begins lightly";
    EXPECT_GT(last.OnAverage(last.close), 1.8);
    for (const Minute& minute : minutes) {
        EXPECT_LT(minute.standing, 0.15 * minute.police);
        EXPECT_GT(minute.InAMinute(minute.hits), 2);
        EXPECT_LT(minute.InAMinute(minute.hits), 60) << "a hit in every second";
    }
}

}  // namespace
}  // namespace Vrumble
