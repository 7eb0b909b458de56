/*
 * Checks single quests and the stored record of active ones. A quest carries its own progress and
 * builds its descriptions from it, while a condition reads the score sheets. The record keeps
 * quests in slots, and scoring reaches them by their type.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/storage/SaveLoader.h"
#include "core/storage/SerializeExtensions.h"
#include "scoring/quests/QuestCompletionComparer.h"
#include "scoring/quests/QuestSettings.h"
#include "scoring/quests/QuestUserData.h"
#include "scoring/types/ScoreTypeExtensions.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;
using testing::ElementsAre;

namespace {
class QuestTest : public GameTest {};
}  // namespace

TEST_F(QuestTest, TellsHowFarItIs) {
    Quest quest = ScoreTypeExtensions::CreateQuest(ScoreType::DestroyCopCars, 10, false);
    EXPECT_EQ(quest.GetRemainsDescription(), "Wreck 10 police cars");
    // A count is shown as soon as there is progress; at 0 the description leaves it out.
    quest.Increase(3);
    EXPECT_EQ(quest.GetRemainsDescription(), "Wreck 10 police cars\n(3/10)");
    EXPECT_EQ(GetFromJson<Quest>(GetJsonData(quest)), quest);
    // 3 and 25 make 28, but the score stops at the required 10.
    quest.Increase(25);
    EXPECT_EQ(quest.CurrentScore(), 10);

    quest.OneGameOnly = true;
    EXPECT_EQ(quest.GetShortDescription_WithOGOEndfix(), "Wreck police cars in one ride");
    const ScoreCondition condition = ScoreTypeExtensions::CreateCondition(ScoreType::DestroyCopCars, 4);
    // The condition reads the total: 1 of 4 is done, so 3 remain.
    Score::Total().stats = {{"kill.cop_car", 1}};
    EXPECT_EQ(condition.GetDescription(), "Wreck 1/4 police cars");
    EXPECT_EQ(condition.GetRemainsDescription(), "Wreck 3 police cars");
}

TEST_F(QuestTest, ThoseFurtherAlongComeFirst) {
    std::vector<Quest> quests(4, Quest(&ScoreType::DestroyCopCars, 10));
    quests[0].SetProgress(2);
    quests[1].SetProgress(10);
    quests[2].SetProgress(5);
    quests[3] = Quest(&ScoreType::DestroyCopCars, 0);  // asks for nothing
    // Sorted by the share that is done: 10, 5 and 2 of 10. The quest that requires 0 has no such
    // share and comes last.
    std::ranges::sort(quests, QuestCompletionComparer());
    std::vector<std::int64_t> scores;
    for (const Quest& quest : quests) scores.push_back(quest.CurrentScore());
    EXPECT_THAT(scores, ElementsAre(10, 5, 2, 0));
}

TEST_F(QuestTest, TheRecordDropsWhatIsDoneOrImpossible) {
    // One quest is already full, one has an unknown type, and one uses an older name for
    // vrumble.billboard. The first two leave empty slots, and the third is kept under its present
    // name.
    SaveLoader::SaveText("QuestData.json", R"({"activeQuests": [
        {"current": 3, "type": "kill.cop_car", "required": 3, "oneGameOnly": false},
        {"current": 0, "type": "kill.dragon", "required": 3, "oneGameOnly": false},
        {"current": 1, "type": "DestroyBillboards", "required": 3, "oneGameOnly": false}],
        "completedQuests": {"kill.cop_car": 2}})");
    QuestUserData& data = QuestUserData::Current();
    const ScoreType* billboard = ScoreType::FromName("vrumble.billboard");
    EXPECT_EQ(data.IndexOf(&ScoreType::DestroyCopCars), -1);
    EXPECT_EQ(data.IndexOf(nullptr), -1);
    // The slots don't move up when others become empty, so an index stays valid.
    EXPECT_EQ(data.IndexOf(billboard), 2);
    EXPECT_FALSE(data.ActiveQuests[1]);
    EXPECT_EQ(data.CompletedQuests.at("kill.cop_car"), 2);

    Quest::CheckQuestCompletion(*billboard, 1);
    EXPECT_EQ(data.ActiveQuests[2]->CurrentScore(), 2);

    // Without start quests the reset has nothing to fill the slots with. The record is reset in
    // place, so the reference taken above still shows it.
    QuestSettings::Current().startQuests.clear();
    QuestUserData::ResetData();
    EXPECT_EQ(data.ActiveQuests.size(), 3u) << "empty slots";
    EXPECT_FALSE(data.HasActiveQuest(billboard));
}
