#include <algorithm>
#include <cstdio>
#include <set>
#include <vector>

#include "SetFields.h"
#include "Thumbs.h"
#include "combat/pickups/PowerupSpawner.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/base/Format.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/missions/MissionSettings.h"

namespace Vrumble {

namespace {

/// Rides of the survival mode by a plain driver in the starting car, up to the first wreck.
class LongBalanceTest : public ModeRideTest {
protected:
    struct Rides {
        std::vector<double> points, seconds;
        int frames = 0, framesAtTopCombo = 0, pickupsSeen = 0;
    };

    LongBalanceTest() { MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}}); }

    Rides RideWith(const std::string& police, int count = 12) {
        constexpr double LongestRide = 400;  // seconds
        SetFields(EnemyTypeSettingsSuite::Current(),
                  Format(R"({{ "maxTutorialMission": {0}, "earlyGameMaxMission": {1} }})", int(police == "tutorial"),
                         int(police == "early")));
        const int topCombo = int(ScoreSystem::VrumbleCombo::Settings().Combos().size()) - 1;
        Rides rides;
        for (int seed = 1; seed <= count; ++seed) {
            Random::Shared() = Random(std::uint64_t(seed));
            Go();
            Thumbs thumbs;
            std::set<ObjectId> pickups;
            while (!Car().IsDestroyed() && GameMode::TimeSinceStart() < LongestRide) {
                thumbs.Think();
                Step();
                rides.framesAtTopCombo += ScoreSystem::VrumbleCombo::Level() == topCombo;
                if (++rides.frames % 30 == 0) NotePickupsInView(pickups);
            }
            rides.pickupsSeen += int(pickups.size());
            rides.points.push_back(double(Score::CurrentGame().VrumblePoints()));
            rides.seconds.push_back(GameMode::TimeSinceStart());
        }
        std::printf("%s police:", police.c_str());
        for (int i = 0; i < count; ++i) std::printf(" %.0f in %.0f s,", rides.points[i], rides.seconds[i]);
        std::printf(" medians %.0f and %.0f s, top combo %.0f %%, a pickup every %.1f s\n", Median(rides.points),
                    Median(rides.seconds), 100.0 * rides.framesAtTopCombo / rides.frames,
                    rides.frames / 60.0 / rides.pickupsSeen);
        return rides;
    }

    static void NotePickupsInView(std::set<ObjectId>& seen) {
        for (const PowerupSpawner* pickup : Scenes::FindAll<PowerupSpawner>())
            if (pickup->Offered() && PhysicsExtensions::IsInCameraViewport(pickup->GetTransform(), 0))
                seen.insert(pickup->Id());
    }

    static double Median(std::vector<double> values) {
        std::ranges::sort(values);
        return (values[(values.size() - 1) / 2] + values[values.size() / 2]) / 2;
    }
};

TEST_F(LongBalanceTest, PointsAreInProportionAndEasierPoliceLetThePlayerLastLonger) {
    const Rides normal = RideWith("normal"), early = RideWith("early"), tutorial = RideWith("tutorial");
    EXPECT_THAT(Median(normal.points), testing::AllOf(testing::Ge(2000), testing::Le(3500)));
    EXPECT_LT(normal.framesAtTopCombo, normal.frames / 4);
    EXPECT_GT(Median(early.seconds), 1.15 * Median(normal.seconds));
    EXPECT_GT(Median(tutorial.seconds), 1.15 * Median(early.seconds));
    EXPECT_GE(Median(tutorial.seconds), 90);
}

TEST_F(LongBalanceTest, PickupsComeIntoViewOftenEnough) {
    for (const char* location : {"Downtown", "Suburb"}) {
        Choose("Survival", location);
        const Rides rides = RideWith("normal", 5);
        EXPECT_LT(rides.frames / 60.0 / rides.pickupsSeen, 20) << location;
    }
}

}  // namespace

}  // namespace Vrumble
