/*
 * Holds a day's quests and their progress, from loading to saving. CheckCompletion feeds gains to
 * the quests and raises StatusChanged if one of them counted; the owner answers by calling Save,
 * as no change writes the file by itself. Rewards are not part of the saved data: they are looked
 * up again by difficulty on loading. Paying happens outside the mission, which is then told
 * through OnAllGained or OnMainRewardGained.
 */
#include "scoring/daily/DailyMission.h"

#include <algorithm>
#include <utility>

#include "core/storage/SaveLoader.h"
#include "scoring/daily/RandomDailyMissionSettings.h"
#include "scoring/quests/Quest.h"
#include "scoring/quests/QuestSettings.h"

namespace Vrumble {

using ScoreSystem::Quest;
using ScoreSystem::QuestSettings;

DailyMissionPointer DailyMission::LoadOrCreate() {
    DailyMissionSavableData saved;
    return SaveLoader::TryLoadFromJson(kFileName, saved) ? QuestSettings::Current().DeserializeSavedData(saved)
                                                         : QuestSettings::Current().CreateDailyMission();
}

DailyMission::DailyMission(std::vector<DailyQuestPointer> quests, std::shared_ptr<IShowableReward> mainReward,
                           DateTime dueTime)
    : quests(std::move(quests)), mainReward(std::move(mainReward)), dueTime(dueTime) {}

DailyMission::DailyMission(const DailyMissionSavableData& saved, const RandomDailyMissionSettings& settings)
    : mainReward(settings.MainReward()),
      dueTime(saved.dueTime.IsFromWrongClock() ? DateTime() : saved.dueTime),
      isMainRewardGained(saved.mainRewardGained) {
    // The names bind by position and must follow the order in which Serialize fills the fields:
    // quest, difficulty, gained reward.
    for (const auto& [quest, difficulty, rewardGained] : saved.quests) {
        quests.push_back(std::make_shared<DailyQuest>(quest, settings.GetReward(difficulty), difficulty));
        if (rewardGained) quests.back()->OnRewardGained();
    }
}

std::vector<const ScoreSystem::IObjective*> DailyMission::Objectives() const {
    std::vector<const ScoreSystem::IObjective*> objectives;
    // The mission keeps ownership, so a pointer from here must not be held across RecreateQuest,
    // which may release the quest.
    for (const DailyQuestPointer& quest : quests) objectives.push_back(quest.get());
    return objectives;
}

int DailyMission::CompletedCount() const {
    return int(std::ranges::count_if(quests, &DailyQuest::IsCompleted));
}

bool DailyMission::IsCompleted() const {
    // all_of is true for an empty list, which would make the main reward of a mission without
    // quests claimable.
    return !quests.empty() && std::ranges::all_of(quests, &DailyQuest::IsCompleted);
}

bool DailyMission::IsAllQuestsGainedRewards() const {
    return std::ranges::all_of(quests, &DailyQuest::IsRewardGained);
}

bool DailyMission::HasUnclaimedReward() const {
    return HasUnclaimedMainReward() || std::ranges::any_of(quests, &DailyQuest::HasUnclaimedReward);
}

RewardList DailyMission::GetUngainedRewards() const {
    RewardList rewards;
    for (const DailyQuestPointer& quest : quests)
        if (quest->HasUnclaimedReward() && quest->ShowableReward()) rewards.push_back(quest->ShowableReward());
    if (HasUnclaimedMainReward() && mainReward) rewards.push_back(mainReward);
    return rewards;
}

void DailyMission::CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase) {
    bool hasChanged = false;
    for (const DailyQuestPointer& each : quests) {
        Quest& quest = each->GetQuest();
        // The |= evaluates its right side even after a change was found; with a short-circuiting
        // || the later quests of the same type would miss the increase.
        hasChanged |= quest.TypeIs(type) && quest.TryCount(increase);
    }
    if (hasChanged) OnChanged();
}

DailyQuestPointer DailyMission::RecreateQuest(int index) {
    DailyQuestPointer quest = QuestSettings::Current().RecreateQuestInDailyMission(*this, index);
    if (!quest) return nullptr;
    quests[std::size_t(index)] = quest;
    OnChanged();
    return quest;
}

void DailyMission::OnMainRewardGained() {
    isMainRewardGained = true;
    OnChanged();
}

void DailyMission::OnAllGained() {
    // Marks unfinished quests as well, so GetUngainedRewards has to be read before this call.
    // StatusChanged follows from OnMainRewardGained, once the main reward is marked too.
    for (const DailyQuestPointer& quest : quests) quest->OnRewardGained();
    OnMainRewardGained();
}

DailyMissionSavableData DailyMission::Serialize() const {
    DailyMissionSavableData saved{.dueTime = dueTime, .mainRewardGained = isMainRewardGained, .quests = {}};
    for (const DailyQuestPointer& quest : quests)
        saved.quests.push_back({quest->GetQuest(), quest->Difficulty(), quest->IsRewardGained()});
    return saved;
}

void DailyMission::Save() const {
    SaveLoader::SaveJson(Serialize(), kFileName);
}

}  // namespace Vrumble
