/*
 * Plays whole rides in the zombie mode and judges them by what the HUD shows, what the score
 * counts and which enemies are registered. A test chooses mode and location, starts the ride with
 * Go, then lets the car follow its driver or parks it and steps frame by frame. Zombies and bosses
 * are found in the vehicle group for cops, so one list serves for the crowd, the boss and the
 * names of the models met. The long tests also load the saved score and check that a ride always
 * ends.
 */
#include "ride/modes/Zombie.h"

#include <map>
#include <numeric>
#include <set>
#include <string>
#include <vector>

#include "combat/powerups/Powerup.h"
#include "combat/weapons/targets/ZombieBossSetter.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/Garage.h"
#include "engine/input/InputQueue.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/police/Pursuit.h"

namespace Vrumble {
namespace {

class ZombieTest : public ModeRideTest {
protected:
    static std::vector<VehicleController*> Enemies() { return VehicleRegistry::GetGroup(CarGroup::Cop); }
    static VehicleController* Boss() {
        // A boss differs from the other enemies only by the ZombieBossSetter it carries. The first
        // one found is returned, and null while none is out, which the tests use as a condition.
        for (VehicleController* enemy : Enemies())
            if (enemy->Get<ZombieBossSetter>()) return enemy;
        return nullptr;
    }
};

TEST_F(ZombieTest, ZombiesWalkAtTheCarAndBurstUnderIt) {
    Choose("Zombie", "Arena");
    Go();
    EXPECT_EQ(Shown("Zombies"), "x0");
    Follow(15);
    EXPECT_GE(Zombie::SimpleZombieKill(), 3);
    EXPECT_EQ(Shown("Zombies"), "x" + std::to_string(Zombie::SimpleZombieKill()));
    // Zombies share the group of the cops but must not be counted as destroyed cop cars.
    EXPECT_EQ(Score::GetCurrent(ScoreType::DestroyCopCars), 0);
    EXPECT_FALSE(Boss());
    for (int i = 0; i < 100; ++i) EXPECT_NE(Powerup::GetRandomAvailableType(), "OilLeak") << "nobody would skid";
}

TEST_F(ZombieTest, ArrowShowsTheBossUntilItIsBeaten) {
    Choose("Zombie", "Arena");
    Go();
    Park();
    Pursuit::GainPoints(100);
    // Gives the boss up to 600 frames, ten seconds at 60 a second, and stops at the first frame
    // that has one.
    for (int frame = 0; frame < 600 && !Boss(); ++frame) Step();
    VehicleController* boss = Boss();
    ASSERT_TRUE(boss);
    Step();
    EXPECT_EQ(PointedPlaces().size(), 1u);

    // Three quarters of the car's position lies on the line from the world's origin to the car, so
    // the boss is brought near without being put into it. The mirrored position further down takes
    // the car to the far side of the origin.
    boss->GetTransform().SetPosition(Car().GetTransform().Position() * 0.75f);
    Step(2);
    boss->Crash(DamageSource::FromName("test"));
    EXPECT_EQ(Shown("Bosses"), "x1");
    MoveCarTo(-Car().GetTransform().Position());
    EXPECT_THAT(PointedPlaces(), testing::IsEmpty());
}

using LongZombieTest = ZombieTest;

TEST_F(LongZombieTest, ThreeMinutesBringCrowdsAndBothBosses) {
    // One ride in seven meets few crowds, so the streets are judged by three rides each.
    std::map<std::string, std::vector<int>> crowdedSeconds;
    for (const char* location : {"Downtown", "Downtown", "Downtown", "Suburb", "Suburb", "Suburb", "Arena"}) {
        SCOPED_TRACE(location);
        Choose("Zombie", location);
        const std::int64_t before[] = {Score::GetTotal(ScoreType::DestroyZombie),
                                       Score::GetTotal(ScoreType::DestroyZombieBoss)};
        Go();
        std::set<std::string> met;
        int crowdedFrames = 0;
        float lost = 0;
        Follow(180, [&] {
            int crowd = 0;
            for (const VehicleController* enemy : Enemies()) {
                if (!PhysicsExtensions::IsInCameraViewport(enemy->GetTransform().Position(), 0)) continue;
                met.insert(enemy->ModelName());
                ++crowd;
            }
            crowdedFrames += crowd >= 15;
            // The damage is added up just before each repair, so what is left unrepaired at the
            // end of the ride is not in the printed sum.
            if (Car().Hull().RelativeIntegrity() > 0.5f) return;
            lost += Car().Hull().TakedDamage();
            Car().Hull().Repair();  // this driver rams every boss
        });
        std::printf("%s: %s zombies, %s bosses, %d s with a crowd, %.0f integrity lost\n", location,
                    Shown("Zombies").c_str(), Shown("Bosses").c_str(), crowdedFrames / 60, lost);
        EXPECT_THAT(met, testing::ElementsAre("Brute", "Titan", "Zombie"));
        crowdedSeconds[location].push_back(crowdedFrames / 60);

        // The HUD writes counts as "x12", so the first character is cut off before the number is
        // read. Totals go on across rides, hence the counts taken before this one are added.
        const std::int64_t totals[] = {before[0] + std::stoll(Shown("Zombies").substr(1)),
                                       before[1] + std::stoll(Shown("Bosses").substr(1))};
        Load();
        const std::string saved = SaveLoader::LoadText(Score::kFileName);
        // The closing [^0-9] keeps a total of 12 from matching a saved 123.
        EXPECT_THAT(saved, testing::ContainsRegex("\"kill.zombie\": " + std::to_string(totals[0]) + "[^0-9]"));
        EXPECT_THAT(saved, testing::ContainsRegex("\"kill.zombie_boss\": " + std::to_string(totals[1]) + "[^0-9]"));
    }
    // This is a whole-number average: 19, 20 and 20 seconds sum to 59, give 19 and fail.
    for (const auto& [location, seconds] : crowdedSeconds)
        EXPECT_GE(std::reduce(seconds.begin(), seconds.end()) / std::ssize(seconds), 20) << location;
}

TEST_F(LongZombieTest, NobodyLastsForEverInTheArena) {
    Garage::OpenCar("Stag");
    Garage::SetAsLastUsed("Stag");
    Choose("Zombie", "Arena");
    for (int ride = 1; ride <= 5; ++ride) {
        Go();
        // Of every six taps, one each 20 frames, five are Space and the sixth, at frame 120, is
        // Up. The counter belongs to the lambda, so it starts at zero in each ride.
        Follow(720, [frame = 0]() mutable {
            if (++frame % 20 == 0) InputQueue::TapKey(frame % 120 == 0 ? Key::Up : Key::Space);
        });
        std::printf("%.0f s\n", GameMode::TimeSinceStart());
        EXPECT_EQ(results, 1) << ride;
    }
}

}  // namespace
}  // namespace Vrumble
