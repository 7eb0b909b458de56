/*
 * Plays many seeded rides with a simple driver and checks that points, durations and pickups stay
 * in proportion. RideWith() chooses the stage of the police, plays the rides and gathers their
 * figures in Rides, and SecondsLasted() chooses cars and their level before that. Results are
 * compared by medians, so a few odd rides weigh little. Each call starts again from seed 1, which
 * gives the compared settings the same random starts.
 */
#include <algorithm>
#include <cstdio>
#include <iterator>
#include <set>
#include <string>
#include <vector>

#include "SetFields.h"
#include "Thumbs.h"
#include "combat/pickups/PowerupSpawner.h"
#include "core/physics/PhysicsExtensions.h"
#include "economy/garage/Garage.h"
#include "engine/base/Format.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/missions/MissionSettings.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

namespace {

/// Rides of the survival mode by a plain driver, up to the first wreck.
class LongBalanceTest : public ModeRideTest {
protected:
    // The vectors have one entry per ride, while the counters run on over all rides of a call.
    struct Rides {
        std::vector<double> points, seconds;
        int frames = 0, framesAtTopCombo = 0, pickupsSeen = 0;
        int endedByPolice = 0;
    };

    // Survive counts seconds, and no ride gets beyond about 400 of the 30,000, so this mission is
    // never completed and can't affect a ride.
    LongBalanceTest() { MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}}); }

    Rides RideWith(const std::string& police, int count) {
        constexpr double LongestRide = 400;  // seconds
        // Sets the limits to 1 and 0 for "tutorial", to 0 and 1 for "early" and to 0 and 0 for
        // other words such as "normal". The doubled braces come out of Format as the single ones
        // of the JSON.
        SetFields(EnemyTypeSettingsSuite::Current(),
                  Format(R"({{ "maxTutorialMission": {0}, "earlyGameMaxMission": {1} }})", int(police == "tutorial"),
                         int(police == "early")));
        // Combo levels count from 0, so the top one is one less than their number.
        const int topCombo = int(ScoreSystem::VrumbleCombo::Settings().Combos().size()) - 1;
        Rides rides;
        for (int seed = 1; seed <= count; ++seed) {
            // Has to come before Go(), so that the start of the ride depends on the seed as well.
            Random::Shared() = Random(std::uint64_t(seed));
            Go();
            const Disposable watching = Car().Crashed().Subscribe([&rides](const DamageSource& source) {
                // Adds 1 if the damage was started by something with a VehicleController, and 0 if
                // it has no initiator or another kind.
                rides.endedByPolice += source.Initiator() && source.Initiator()->Get<VehicleController>();
            });
            Thumbs thumbs;
            std::set<ObjectId> pickups;
            // A ride that reaches the limit without a wreck enters the medians with about 400
            // seconds.
            while (!Car().IsDestroyed() && GameMode::TimeSinceStart() < LongestRide) {
                thumbs.Think();
                Step();
                rides.framesAtTopCombo += ScoreSystem::VrumbleCombo::Level() == topCombo;
                // Looks twice a second, as 30 frames are half of one. The set begins empty with
                // each ride, so a pickup that stays in view counts once per ride.
                if (++rides.frames % 30 == 0) NotePickupsInView(pickups);
            }
            rides.pickupsSeen += int(pickups.size());
            rides.points.push_back(double(Score::CurrentGame().VrumblePoints()));
            rides.seconds.push_back(GameMode::TimeSinceStart());
        }
        std::printf("%s against %s police:", Car().ModelName().c_str(), police.c_str());
        for (int i = 0; i < count; ++i) std::printf(" %.0f in %.0f s,", rides.points[i], rides.seconds[i]);
        std::printf(" medians %.0f and %.0f s, top combo %.0f %%, a pickup every %.1f s, %d ended by police\n",
                    Median(rides.points), Median(rides.seconds), 100.0 * rides.framesAtTopCombo / rides.frames,
                    rides.frames / 60.0 / rides.pickupsSeen, rides.endedByPolice);
        return rides;
    }

    /// The median of twelve rides against the normal police, which these cars share.
    double SecondsLasted(const std::vector<std::string>& models, int level) {
        std::vector<double> seconds;
        for (const std::string& model : models) {
            Garage::OpenCar(model);
            Garage::SetLevel(model, level);
            Garage::SetAsLastUsed(model);
            // Shares the dozen out: one model gets 12 rides, two get 6 each and three get 4 each.
            // The number of models has to divide 12, or fewer rides are played.
            std::ranges::copy(RideWith("normal", 12 / int(models.size())).seconds, std::back_inserter(seconds));
        }
        return Median(seconds);
    }

    static void NotePickupsInView(std::set<ObjectId>& seen) {
        for (const PowerupSpawner* pickup : Scenes::FindAll<PowerupSpawner>())
            if (pickup->Offered() && PhysicsExtensions::IsInCameraViewport(pickup->GetTransform(), 0))
                seen.insert(pickup->Id());
    }

    // An even number of values gives the mean of the middle two, as 23 and 24 of 48. An odd number
    // takes the same one twice, as 2 of 5. There must be at least one value. The vector is a copy,
    // so sorting leaves the caller's order alone, which still pairs points with seconds.
    static double Median(std::vector<double> values) {
        std::ranges::sort(values);
        return (values[(values.size() - 1) / 2] + values[values.size() / 2]) / 2;
    }
};

// The median of a single dozen of rides strays by a quarter, so these take several.
TEST_F(LongBalanceTest, PointsAreInProportionAndPoliceEndTheRide) {
    constexpr int Count = 48;
    const Rides rides = RideWith("normal", Count);
    EXPECT_THAT(Median(rides.points), testing::AllOf(testing::Ge(2000), testing::Le(3500)));
    EXPECT_LT(rides.framesAtTopCombo, rides.frames / 4);
    EXPECT_THAT(Median(rides.seconds), testing::AllOf(testing::Ge(85), testing::Le(130)));
    // 48 * 2 / 3 is 32, so police have to end at least 33 rides.
    EXPECT_GT(rides.endedByPolice, Count * 2 / 3);
}

TEST_F(LongBalanceTest, EasierPoliceLetThePlayerLastLonger) {
    const Rides normal = RideWith("normal", 48), early = RideWith("early", 48), tutorial = RideWith("tutorial", 24);
    EXPECT_GT(Median(early.seconds), 1.15 * Median(normal.seconds));
    // The two steps multiply: the tutorial's median has to be more than 1.32 times the normal one.
    EXPECT_GT(Median(tutorial.seconds), 1.15 * Median(early.seconds));
    EXPECT_GE(Median(tutorial.seconds), 90);
}

TEST_F(LongBalanceTest, AnUpgradedCarLastsLonger) {
    // Both calls play the seeds 1 to 12, so the level is what differs between them.
    const double atFirst = SecondsLasted({"Juggernaut"}, 1);
    EXPECT_GT(SecondsLasted({"Juggernaut"}, 10), 1.25 * atFirst);
}

TEST_F(LongBalanceTest, LegendaryCarsLastLongerThanCommonOnes) {
    const double common = SecondsLasted({"Juggernaut", "Sandy", "Loo"}, 1);
    EXPECT_GT(SecondsLasted({"Brazzock", "Vectorean"}, 1), 1.25 * common);
}

TEST_F(LongBalanceTest, PickupsComeIntoViewOftenEnough) {
    for (const char* location : {"Downtown", "Suburb"}) {
        Choose("Survival", location);
        const Rides rides = RideWith("normal", 5);
        // For example, 18,000 frames with 20 pickups make one every 15 seconds. Without a single
        // pickup the division gives infinity, and the check fails.
        EXPECT_LT(rides.frames / 60.0 / rides.pickupsSeen, 20) << location;
    }
}

}  // namespace

}  // namespace Vrumble
