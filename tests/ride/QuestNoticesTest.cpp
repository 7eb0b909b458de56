/*
 * Completes quests during a ride and follows the card that announces them, up to the change of
 * mission. Finish() achieves the whole amount that a quest requires, and Shown() reads the card
 * whose canvas is visible. The mission changes only after the last card has had its time.
 */
#include "engine/ui/Canvas.h"
#include "ride/RideSceneTest.h"
#include "scoring/missions/MissionController.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {
namespace {

using ScoreSystem::Quest;
using ScoreSystem::Score;
using ScoreSystem::ScoreType;

class QuestNoticesTest : public RideSceneTest {
protected:
    QuestNoticesTest() { ride->OnGoClicked(); }

    static void Finish(std::size_t quest) {
        const Quest& due = MissionController::CurrentMission().Quests[quest];
        Score::Achieve(*ScoreType::FromName(due.TypeName()), int(due.Required()));
    }
    /// The text of the card in sight; "" without one.
    static std::string Shown() {
        // Cards can exist on a canvas that is hidden, so finding one is not enough.
        for (const QuestCard* card : Scenes::FindAll<QuestCard>())
            if (const Canvas* canvas = Canvas::Of(card->GetTransform()); canvas->IsShown()) return card->LabelText();
        return "";
    }
};

TEST_F(QuestNoticesTest, ShowEachQuestForAWhileAndThenTheRideGoesOnWithTheNextMission) {
    const std::string first = MissionController::CurrentMission().Quests[0].GetDescription();
    const std::string second = MissionController::CurrentMission().Quests[1].GetDescription();
    EXPECT_EQ(Shown(), "");
    Finish(0);
    EXPECT_EQ(Shown(), first);
    StepSeconds(1);
    // The second card replaces the first after 1 second. It is still there 2 seconds later, when
    // the first quest is 3 seconds old, and gone after 4 seconds of its own.
    Finish(1);
    EXPECT_EQ(Shown(), second);
    StepSeconds(2);
    EXPECT_EQ(Shown(), second) << "it has its own time";
    StepSeconds(2);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(MissionController::CurrentMission().Number(), 0);
    StepSeconds(3);
    // The new mission has arrived within 3 more seconds, and its first quest gets a card too.
    EXPECT_EQ(MissionController::CurrentMission().Number(), 1);
    Finish(0);
    EXPECT_NE(Shown(), "");
}

}  // namespace
}  // namespace Vrumble
