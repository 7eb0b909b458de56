/*
 * Fills the quest slots of the shared user data from a pool of dailies, and records completed
 * amounts. The service holds the pool and the list of questable kinds, while the slots and records
 * live in QuestUserData. FillActiveQuests keeps open quests and replaces the rest; Completed
 * raises the record on which GenerateQuest builds its next amount.
 */
#include "scoring/quests/QuestService.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "core/collections/RandomItem.h"
#include "core/storage/SaveLoader.h"
#include "scoring/ScoringEvents.h"
#include "scoring/quests/QuestSettings.h"
#include "scoring/types/ScoreTypeExtensions.h"

namespace Vrumble::ScoreSystem {

QuestService::QuestService() {
    std::ranges::copy_if(ScoreType::All(), std::back_inserter(questableTypes), &ScoreType::IsQuestable);
    // Loads the user data now instead of at the first access to a slot.
    QuestUserData::Current();
}

Quest* QuestService::GetActiveQuest(std::uint8_t index) const {
    auto& slots = Data().ActiveQuests;
    return index < slots.size() && slots[index] ? &*slots[index] : nullptr;
}

bool QuestService::IsSatisfied(std::uint8_t index) const {
    const Quest* quest = GetActiveQuest(index);
    return quest && quest->IsCompleted();
}

void QuestService::FillActiveQuests() {
    for (std::optional<Quest>& slot : Data().ActiveQuests) {
        // Kinds are compared by address here, not by name.
        const bool stays = slot && Quest::Valid(&*slot) && std::ranges::count(questableTypes, slot->Type()) > 0;
        if (!stays) slot = GenerateRandomQuest();
    }
    SaveData();
}

void QuestService::RollRandomQuests() {
    // The old quest is still in its slot during the draw, so its kind counts as taken while it is
    // open. Later slots also see what earlier ones have just drawn.
    for (std::optional<Quest>& slot : Data().ActiveQuests) slot = GenerateRandomQuest();
}

std::optional<Quest> QuestService::GenerateRandomQuest() {
    // An empty pool is read again at the next call; a filled one is kept.
    if (availableQuests.empty()) availableQuests = Data().Settings().GetDailies();
    if (availableQuests.empty()) return std::nullopt;

    const auto isTaken = [&](const Quest& quest) {
        return std::ranges::any_of(GetActives(), [&](const std::optional<Quest>& active) {
            return active && Quest::Valid(&*active) && active->Type() == quest.Type();
        });
    };
    // Both tests guard the loop below. Three slots need a pool of at least five, since 3 + 1 < 5,
    // and at least one quest must be of a free kind, or the loop would never end.
    const bool canAvoidTaken =
        GetActives().size() + 1 < availableQuests.size() && !std::ranges::all_of(availableQuests, isTaken);
    const Quest* drawn = &GetRandomItem(availableQuests);
    while (canAvoidTaken && isTaken(*drawn)) drawn = &GetRandomItem(availableQuests);
    return *drawn;
}

Quest QuestService::GenerateQuest(const ScoreType& type) const {
    // With 20 as the highest completed amount this asks for 20 + 5 = 25; a kind without a record
    // starts at 5.
    return ScoreTypeExtensions::CreateQuest(type, CompletedAmount(type.FullName()) + GetScoreStep(type), false);
}

std::int64_t QuestService::CompletedAmount(const std::string& typeName) const {
    return Data().CompletedQuests.contains(typeName) ? Data().CompletedQuests.at(typeName) : 0;
}

void QuestService::Completed(Quest& quest) {
    quest.OneGameOnly = false;
    // A smaller quest can't lower the record: after 20, completing one of 15 leaves 20, which is
    // also the amount logged.
    const std::int64_t amount = std::max(CompletedAmount(quest.TypeName()), quest.Required());
    Data().CompletedQuests[quest.TypeName()] = amount;
    // The records get a file of their own here, and SaveData() writes them once more as part of
    // the user data.
    SaveLoader::SaveJson(Data().CompletedQuests, CompletedFileName);
    SaveData();
    EVENT::SESSION::QUEST("completed", quest.TypeName(), amount).Log();
}

void QuestService::Completed(std::uint8_t index) {
    if (Quest* quest = GetActiveQuest(index)) Completed(*quest);
}

}  // namespace Vrumble::ScoreSystem
