/*
 * Checks how quests become cards in the mission window, in a plain row and on a single card. Each
 * test builds its prefab below the test canvas, hands quests over or lets the prefab fetch them,
 * and then reads the labels, parts and opacity found below it. Windows and cards are reused with
 * new quests inside a test, so anything left from earlier ones shows up as a failure.
 */
#include "ui/missions/MissionWindow.h"

#include <gmock/gmock.h>

#include "app/profile/Profile.h"
#include "engine/assets/Assets.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiTest.h"
#include "ride/GameMode.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {
namespace {

using ScoreSystem::Quest;
using ScoreSystem::ScoreType;
using testing::ElementsAre;
using testing::IsEmpty;

class MissionWindowTest : public UiTest {
protected:
    // The quest keeps a pointer to the type, so pass one that outlives it. Progress is added after
    // creation, and done equal to required makes a finished quest.
    static Quest MakeQuest(ScoreType& type, int done, int required) {
        Quest quest(&type, required);
        quest.Increase(done);
        return quest;
    }

    static bool Shows(const QuestCard& card, const char* part) {
        for (const Transform* each : card.Owner().GetAllInChildren<Transform>(false))
            if (each->Name() == part) return true;
        return false;
    }
    static int CountPlaces(const QuestCard& card) {
        int count = 0;
        // The card is a LabeledIcon too and turns up in its own search, so it is left out; each
        // other icon is one place.
        for (const LabeledIcon* badge : card.Owner().GetAllInChildren<LabeledIcon>(false)) count += badge != &card;
        return count;
    }

    std::vector<std::string> ShownCards() {
        std::vector<std::string> texts;
        for (const QuestCard* card : window.Owner().GetAllInChildren<QuestCard>(false))
            texts.push_back(card->LabelText());
        return texts;
    }

    // The canvas belongs to the base class, which is built first, so this initializer can already
    // use it.
    MissionWindow& window =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/MissionWindow"), &canvas)->Get<MissionWindow>();
};

TEST_F(MissionWindowTest, ShowsAsManyCardsAsThereAreQuests) {
    const Quest police = MakeQuest(ScoreType::DestroyCopCars, 0, 5), rides = MakeQuest(ScoreType::PlayGames, 0, 3);
    // Cards keep the order given. The same window then goes from two quests to one, to none and to
    // three, so old cards must vanish and new ones appear.
    window.ShowQuests({rides, police});
    EXPECT_THAT(ShownCards(), ElementsAre("Rides to take: 3", "Wreck 5 police cars"));
    window.ShowQuests({police});
    EXPECT_THAT(ShownCards(), ElementsAre("Wreck 5 police cars"));
    window.ShowQuests({});
    EXPECT_THAT(ShownCards(), IsEmpty());
    // The same quest twice still gets two cards.
    window.ShowQuests({police, rides, police});
    EXPECT_EQ(ShownCards().size(), 3);
}

TEST_F(MissionWindowTest, WhatTheChosenModeDoesNotHaveIsDimmed) {
    // Chooses the mode first and shows the quests afterwards, then returns the cards' opacities in
    // quest order: open police, finished police, zombies, rides.
    const auto alphas = [&](const char* mode) {
        Profile::SetCurrentGamemode(*Assets::Load<GameMode>(std::string(GameMode::FOLDER_NAME) + mode));
        window.ShowQuests({MakeQuest(ScoreType::DestroyCopCars, 0, 5), MakeQuest(ScoreType::DestroyCopCars, 5, 5),
                           MakeQuest(ScoreType::DestroyZombie, 0, 5), MakeQuest(ScoreType::PlayGames, 0, 3)});
        std::vector<float> result;
        for (const QuestCard* card : window.Owner().GetAllInChildren<QuestCard>(false))
            result.push_back(card->Get<CanvasGroup>()->Alpha());
        return result;
    };
    // Takes the dimmed value from the first card, as police cars are missing in this mode, so the
    // test does not depend on its exact number.
    const float dim = alphas("Zombie")[0];
    EXPECT_LT(dim, 1);
    // The finished police quest stays bright although the mode has no police, since nothing is
    // left to do for it.
    EXPECT_THAT(alphas("Zombie"), ElementsAre(dim, 1, 1, 1));
    EXPECT_THAT(alphas("Survival"), ElementsAre(1, 1, dim, 1));
}

TEST_F(MissionWindowTest, ThePlainRowBeginsWithTheCurrentMission) {
    const SceneObject& row = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/DummyQuestWindow"), &canvas);
    // Nobody hands this row its quests; it fills itself, and gets a frame to do so.
    Step();
    std::vector<Quest> shown;
    for (const QuestCard* card : row.GetAllInChildren<QuestCard>()) shown.push_back(card->Data());
    // Without this check, an empty row would match an empty mission.
    EXPECT_FALSE(shown.empty());
    EXPECT_TRUE(shown == MissionController::CurrentMission().Quests);
}

TEST_F(MissionWindowTest, ACardTellsHowFarItsQuestIs) {
    QuestCard& card = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/QuestCard"), &canvas)->Get<QuestCard>();
    // Two names give a quest of this type two places, while the rides quest has none.
    ScoreType::DestroyCopCars.SetLocationNames(std::vector<std::string>{"Downtown", "Suburb"});

    Quest quest = MakeQuest(ScoreType::PlayGames, 2, 3);
    quest.OneGameOnly = true;
    card.Assign(quest);
    EXPECT_TRUE(Shows(card, "In one ride"));
    EXPECT_FALSE(Shows(card, "Done"));
    EXPECT_EQ(CountPlaces(card), 0);

    // The same card takes another quest, so the mark for one ride must go as the mark for done
    // appears.
    card.Assign(MakeQuest(ScoreType::DestroyCopCars, 5, 5));
    EXPECT_FALSE(Shows(card, "In one ride"));
    EXPECT_TRUE(Shows(card, "Done"));
    EXPECT_EQ(CountPlaces(card), 2);

    card.Assign(quest);
    EXPECT_EQ(CountPlaces(card), 0);
    // Hiding lasts beyond the next Assign: this type would otherwise show two places again.
    card.HideLocations();
    card.Assign(MakeQuest(ScoreType::DestroyCopCars, 1, 5));
    EXPECT_EQ(CountPlaces(card), 0);
}

}  // namespace
}  // namespace Vrumble
