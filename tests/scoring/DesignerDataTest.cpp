/*
 * Checks the data that designers edit rather than the code that reads it: quests, icons, sectors
 * and rewards. The central question is whether a player can do what a quest asks, so the kinds
 * that quests name are compared with the kinds that props, traffic and powerups count.
 * CollectKinds gathers those from a template and everything below it. CheckQuests applies the
 * rules common to all quests, and the missions, the endless mode, the start quests and the dailies
 * all go through it.
 */
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "GameTest.h"
#include "combat/pickups/PowerupSpawner.h"
#include "core/settings/ResourceLoader.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/quests/QuestServiceSettings.h"
#include "scoring/quests/QuestSettings.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/types/ScoreType.h"
#include "world/interaction/listeners/ScoreTypeAccrue.h"
#include "world/props/Interactable.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;

namespace {

class ScoringData : public GameTest {
protected:
    static void CheckQuests(const std::vector<SerializableQuest>& quests) {
        for (const SerializableQuest& record : quests) {
            const auto quest = record.ToQuest();
            // A record that gives no quest ends this call, as the lines below use the quest, but
            // the test that called goes on.
            ASSERT_TRUE(quest) << record.TypeName();
            EXPECT_TRUE(quest->Type()->IsQuestable()) << record.TypeName();
            EXPECT_NE(record.TypeName(), "kill.cop") << "nothing counts as that any more";
            // A "Survive" quest has to be done within one game; other kinds may go on over
            // several.
            EXPECT_TRUE(record.OneGame() || !quest->TypeIs(ScoreType::Survive));
            // The code counts kinds without a prop.
            for (const char* category : {"vrumble.", "collect.", "environment."})
                if (record.TypeName().starts_with(category)) {
                    EXPECT_TRUE(SomePropCounts(record.TypeName())) << record.TypeName();
                }
        }
    }

    /// Adds the kinds that the object and what is below it count.
    static void CollectKinds(const SceneObject& object, std::set<std::string>& names) {
        // Three sorts of parts can count something, and the set keeps each kind once however many
        // parts name it.
        for (const auto* part : object.GetAllInChildren<Interactable>(true)) names.insert(part->ScoreEventType());
        for (const auto* part : object.GetAllInChildren<ScoreTypeAccrue>(true)) names.insert(part->ScoreEventType());
        for (const auto* part : object.GetAllInChildren<PowerupSpawner>(true)) names.insert(part->ScoreTypeName());
    }

private:
    static bool SomePropCounts(const std::string& typeName) {
        // The templates of the three folders are loaded on the first call only, and the names are
        // kept for all later quests.
        static const auto counted = [] {
            std::set<std::string> names;
            for (const char* folder : {"Props", "Traffic", "Powerups"})
                for (const SceneObject* prop : ResourceLoader::LoadAllTemplates(folder)) CollectKinds(*prop, names);
            return names;
        }();
        return counted.contains(typeName);
    }
};

}  // namespace

TEST_F(ScoringData, EveryKindHasAnIconOfItsOwn) {
    const Sprite* standIn = ResourceLoader::LoadSprite("Icons/ScoreType/Default");
    ASSERT_TRUE(standIn);
    for (const ScoreType* type : ScoreType::All()) {
        ASSERT_TRUE(type->GetIcon()) << type->FullName();
        EXPECT_NE(type->GetIcon(), standIn) << type->FullName();
    }
}

TEST_F(ScoringData, QuestsSendThePlayerWhereTheirPropsStand) {
    constexpr int Rare = 2;  // sectors with the prop, which nobody would be sent to
    for (const std::string location : {"Downtown", "Suburb", "Arena"}) {
        std::map<std::string, int> sectors;
        for (const SceneObject* sector :
             ResourceLoader::LoadAllTemplates(location == "Arena" ? location : "Sectors/" + location)) {
            std::set<std::string> kinds;
            CollectKinds(*sector, kinds);
            // Counts sectors and not props: ten pizzas in one sector add 1 to their kind.
            for (const std::string& kind : kinds) ++sectors[kind];
        }
        for (const ScoreType* type : ScoreType::All()) {
            // Kinds that name no location aren't tied to a place, so there is nothing to compare.
            if (type->LocationNames.empty()) continue;
            // A kind found in no sector is added here with 0, which is the count wanted.
            const int count = sectors[type->FullName()];
            // Checked both ways: where a kind is available, at least one sector must have it;
            // elsewhere up to two sectors are tolerated.
            EXPECT_TRUE(type->IsAvailableAtLocation(location) ? count > 0 : count <= Rare)
                << type->FullName() << " stands in " << count << " sectors of " << location;
        }
    }
}

TEST_F(ScoringData, MissionsCanBeDoneAndPay) {
    const auto& settings = MissionSettings::Current();
    EXPECT_GE(settings.MissionsCount(), 20);
    for (const MissionInfo& mission : settings.missions) {
        CheckQuests(mission.quests);
        EXPECT_TRUE(mission.reward) << mission.name;
        EXPECT_THAT(mission.quests.size(), testing::AllOf(testing::Ge(2u), testing::Le(3u))) << mission.name;
        for (const auto& quest : mission.quests) EXPECT_NE(quest.TypeName(), "collect.powerup") << mission.name;
    }

    // Two quests of one kind would share their progress.
    std::set<std::string> earlierSlots;
    for (const auto* pool :
         {&settings.endlessMode.slot1Quests, &settings.endlessMode.slot2Quests, &settings.endlessMode.slot3Quests}) {
        EXPECT_GE(pool->size(), 8u);
        CheckQuests(*pool);
        // The whole pool is compared before any of it is added, so a kind may occur twice within
        // one slot but not in two different slots.
        for (const auto& quest : *pool) EXPECT_FALSE(earlierSlots.contains(quest.TypeName())) << quest.TypeName();
        for (const auto& quest : *pool) earlierSlots.insert(quest.TypeName());
    }
    EXPECT_NE(72 % settings.endlessMode.rewards.size(), 0u) << "the endless missions repeat exactly";
    for (const auto& reward : settings.endlessMode.rewards) EXPECT_TRUE(reward);

    CheckQuests(QuestSettings::Current().startQuests);
    CheckQuests(QuestSettings::Current().dailies);
    // The same number is kept in two settings, and they have to agree.
    EXPECT_EQ(QuestServiceSettings::Instance().MaxActiveQuests(), QuestSettings::Current().MaxActiveQuests());
}

TEST_F(ScoringData, TheTimelineHasOneMoreLevelThanRewards) {
    const auto& settings = TimelineSettings::Current();
    EXPECT_GE(settings.RewardsCount(), 20);
    // The two names differ by one letter: RewardsCount gives the levels and RewardCount the
    // rewards between them. With 20 levels there are 19 rewards.
    EXPECT_EQ(settings.RewardCount(), settings.RewardsCount() - 1);
    for (int i = 0; i < settings.RewardCount(); ++i) {
        EXPECT_TRUE(settings.GetRewardAt(i)) << i;
        // For the last reward, i + 1 is the last level, so the loop reaches every level without
        // going past the end. Progress must rise strictly, as equal values would make a level of
        // no length.
        EXPECT_LT(settings.GetProgressAt(i), settings.GetProgressAt(i + 1));
    }
    // Both windows have to open at a level after the first, which has index 0.
    EXPECT_GT(settings.LevelIndexOf("RatingWindow"), 0);
    EXPECT_GT(settings.LevelIndexOf("wheeloffortunewindow"), 0);
}
