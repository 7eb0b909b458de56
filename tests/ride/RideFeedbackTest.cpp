/*
 * Checks which sounds a ride plays and where points appear on the screen. Listen() steps through
 * the given time and gathers the names of the clips that are loud enough, looking at each frame so
 * that short sounds are not missed. The tests cause a slide, taps in the pause menu or a wreck and
 * compare the names with those expected. The last one looks at the text of the points instead.
 */
#include <set>
#include <string>

#include "Sight.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Sounds.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/Body.h"
#include "ride/RideSceneTest.h"
#include "ui/framework/texts/EmergingText.h"
#include "ui/ride/end/StatsScreen.h"

namespace Vrumble {
namespace {

/// What a ride lets the player hear, and where it shows the points.
class RideFeedbackTest : public RideSceneTest {
protected:
    RideFeedbackTest() {
        ride->OnGoClicked();
        StepSeconds(0.5);
    }

    /// The names of the clips that are heard in that time.
    std::set<std::string> Listen(double seconds) {
        std::set<std::string> names;
        // Counts simulated frames, so 0.3 seconds are 18 steps however long they really take.
        for (int frame = 0; frame < seconds * 60; ++frame) {
            Step();
            for (const HeardSound& sound : Sounds::Heard())
                if (sound.gain > 0.01f) names.insert(sound.clip->Name());
        }
        return names;
    }
};

}  // namespace

TEST_F(RideFeedbackTest, RainAndSlidingTyresAreHeard) {
    Instantiate(*Assets::Load<SceneObject>("Prefabs/Weather/Rain"));
    VehicleController& car = *ride->CurrentCar();
    // Pushes the car sideways at 15, so the tyres slide at once without any steering.
    car.GetBody()->SetVelocity(car.GetTransform().Right() * 15);
    EXPECT_THAT(Listen(0.3), testing::IsSupersetOf({"rain", "skid"}));
}

TEST_F(RideFeedbackTest, ThePauseMenusButtonsAreHeardThoughTimeStandsStill) {
    InputQueue::Tap(Sight::Await("Pause", [this] { Step(); }).value());
    StepSeconds(1);
    // The tap that opened the menu must have died away, or the check after Resume could be met by
    // the old sound.
    ASSERT_THAT(Listen(0.1), testing::Not(testing::Contains("tap")));
    InputQueue::Tap(Sight::Await("Resume", [this] { Step(); }).value());
    EXPECT_THAT(Listen(0.2), testing::Contains("tap"));
}

TEST_F(RideFeedbackTest, TheResultsAreHeardToComeAndToCount) {
    ScoreSystem::Score::GainVrumblePoints("prop", 40, false);
    Wreck();
    std::set<std::string> heard;
    for (int waits = 0; waits < 40 && !Scenes::FindFirst<StatsScreen>(); ++waits) {
        InputQueue::Tap({20, 360});
        // Replaces what was heard before, so just the half second in which the results appear is
        // kept. The second after it is merged in below, as counting takes longer.
        heard = Listen(0.5);
    }
    heard.merge(Listen(1));
    EXPECT_THAT(heard, testing::IsSupersetOf({"whoosh_in", "count"}));
}

TEST_F(RideFeedbackTest, PointsFromNowhereRiseFromTheMiddleOfTheScreen) {
    ride->CurrentCar()->GetTransform().SetPosition({300, 1, 300});
    StepSeconds(1);
    ScoreSystem::Score::GainVrumblePoints("prop", 4321, false);
    int found = 0;
    for (EmergingText* points : Scenes::FindAll<EmergingText>()) {
        // Other texts may be rising too, and the unusual sum tells this one apart. Just the end is
        // compared, as something may stand before the number.
        if (!points->GetInChildren<Text>()->GetText().ends_with("4321")) continue;
        ++found;
        // The anchored position is the distance from the anchor, so a short one means close to it.
        EXPECT_LT(RectTransform::From(&points->GetTransform())->AnchoredPosition().Length(), 10);
    }
    EXPECT_EQ(found, 1);
    EXPECT_FALSE(Sight::Reach("Film")) << "that is for developers";
}

}  // namespace Vrumble
