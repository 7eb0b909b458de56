/*
 * Checks which tutorial steps a player meets, how steps are completed or skipped, and what is
 * reported about them. The tests put a step straight into the profile, let Tutorial move on from
 * it, and compare the step reached, or the analytics lines in the call record file, with what is
 * expected. Garage levels, scores and the chosen course stay in force for the rest of a test, so
 * the order of its lines matters.
 */
#include "scoring/tutorial/Tutorial.h"

#include <gmock/gmock.h>

#include <regex>

#include "GameTest.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::TutorialSystem {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;
using enum TutorialStep;
using testing::ElementsAre;

// The values serve as group numbers in Choose(): Old is 0 and New is 1.
enum Course { Old, New };

class TutorialTest : public GameTest {
protected:
    static void Choose(Course course) {
        ABSeparator::SetGroup(ABTestNames::ab_005_tutorial, AbGroup(std::uint8_t(course), true));
    }

    /// Where a player stops who does all that is asked, from the start.
    static std::vector<TutorialStep> Stops() {
        // InitActualStep() moves on from Start to the first step that concerns the player, which
        // is why Start is in none of the lists expected below. The loop adds each step it reaches,
        // End included, and finishes only if IncreaseStep() keeps bringing the tutorial nearer to
        // its end.
        Profile::SetTutorialStep(int(Start));
        Tutorial::InitActualStep();
        std::vector<TutorialStep> stops = {Tutorial::CurrentStep()};
        while (Tutorial::IsNotEnded()) {
            Tutorial::IncreaseStep(StepCompletionMode::Natural);
            stops.push_back(Tutorial::CurrentStep());
        }
        return stops;
    }

    /// The steps reported so far: "Start Comics? Handling", where a mark stands for a skipped one.
    static std::string Reported() {
        // The event name, step_name and completion_mode must stand on one line in this order. A
        // line with Cones and Skip yields "Cones?"; another mode yields the bare name.
        static const std::regex step(R"re("TUTORIAL_STEP_COMPLETE".*"step_name":"(\w+)".*"completion_mode":"(\w+)")re");
        std::istringstream record(Files::Read(Services::CallRecord::File()).value_or(""));
        std::string steps;
        std::smatch match;
        for (std::string line; std::getline(record, line);)
            if (line.find("Analytics") != std::string::npos && std::regex_search(line, match, step))
                steps += (steps.empty() ? "" : " ") + match.str(1) + (match.str(2) == "Skip" ? "?" : "");
        return steps;
    }
};

TEST_F(TutorialTest, PlayersOnlyMeetWhatConcernsThem) {
    Choose(Old);
    EXPECT_THAT(Stops(), ElementsAre(Handling, End));
    Choose(New);
    EXPECT_THAT(Stops(), ElementsAre(Handling, Cones, Bombs, Guns, Upgrade, Play, End));
    Garage::SetLevel("Juggernaut", 2);
    EXPECT_THAT(Stops(), ElementsAre(Handling, Cones, Bombs, Guns, Play, End));
    Score::AchieveTotal(ScoreType::Die, 20);
    EXPECT_EQ(Stops().front(), Handling);
    Choose(Old);
    EXPECT_THAT(Stops(), ElementsAre(End)) << "who has wrecked twenty cars can steer";
}

TEST_F(TutorialTest, AStepCanBeCompletedFromOutsideWhenItsTurnHasCome) {
    // In the second case Cones and Bombs are skipped, Guns is completed, and Timeline is skipped
    // on the way to Upgrade. In the third the step is already behind the player, so nothing
    // changes.
    const struct {
        TutorialStep from, step;
        bool skipPrev;
        TutorialStep to;
        std::string reported;
    } cases[] = {
        {Cones, Guns, false, Cones, ""}, {Cones, Guns, true, Upgrade, "Cones? Bombs? Guns Timeline?"},
        {Guns, Cones, true, Guns, ""},   {Upgrade, Play, true, End, "Upgrade? DailyBonus? Offer? Play"},
        {Play, End, true, End, "Play?"},
    };
    Choose(New);
    for (const auto& [from, step, skipPrev, to, reported] : cases) {
        SCOPED_TRACE(int(from));
        // Emptied for each case, so that Reported() finds the lines of this case alone.
        Files::Write(Services::CallRecord::File(), "");
        Profile::SetTutorialStep(int(from));
        EXPECT_EQ(Tutorial::TryCompleteStep(step, skipPrev), from != to);
        EXPECT_EQ(Tutorial::CurrentStep(), to);
        EXPECT_EQ(Reported(), reported);
    }
}

TEST_F(TutorialTest, NothingFollowsTheLastStep) {
    Profile::SetTutorialStep(int(End));
    Tutorial::IncreaseStep(StepCompletionMode::Natural);
    Tutorial::CompleteStep(End, true);
    EXPECT_EQ(Profile::TutorialStep(), int(End));
    EXPECT_EQ(Reported(), "");
}

TEST_F(TutorialTest, NewPlayersGetWhatTheyMissOfTheirFirstMoney) {
    Money::Put(WealthType::Money::Gold, 1000);
    // Read back, so the check holds whatever the wallet had before Put(): the gold must stay as it
    // is while the bucks come to 100.
    const std::int64_t gold = Money::Get(WealthType::Money::Gold);
    Tutorial::InitActualStep();
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), gold);
    EXPECT_EQ(Money::CurrentBucks(), 100);
}

}  // namespace
}  // namespace Vrumble::TutorialSystem
