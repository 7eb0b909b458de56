#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "scoring/quests/Quest.h"
#include "scoring/quests/QuestUserData.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

/// Keeps the slots of `QuestUserData` filled, and records the most that was completed of each kind.
class QuestService {
public:
    static constexpr const char* CompletedFileName = "CompletedQuests.json";

    QuestService();

    QuestUserData& Data() const { return QuestUserData::Current(); }
    void SaveData() const { QuestUserData::Save(Data()); }
    const std::vector<std::optional<Quest>>& GetActives() const { return Data().ActiveQuests; }
    /// Null for an empty slot, and for one that doesn't exist.
    Quest* GetActiveQuest(std::uint8_t index) const;
    bool IsSatisfied(std::uint8_t index) const;
    /// -1 when no slot has that kind.
    int FirstQuestIndex(const ScoreType& type) const { return Data().IndexOf(&type); }

    /// Draws a quest for each slot that has no open one of a questable kind, and saves.
    void FillActiveQuests();
    /// Draws all slots anew. Doesn't save.
    void RollRandomQuests();
    /// Takes one of the settings' dailies, of a kind that no slot has when the list is long enough for that. None when
    /// the list is empty.
    std::optional<Quest> GenerateRandomQuest();
    /// Makes a quest that asks for one step more than the most that the player has completed of that kind.
    Quest GenerateQuest(const ScoreType& type) const;
    std::uint8_t GetScoreStep(const ScoreType&) const { return baseScoreStep; }

    void Completed(Quest& quest);
    void Completed(std::uint8_t index);

private:
    std::int64_t CompletedAmount(const std::string& typeName) const;

    static constexpr std::uint8_t baseScoreStep = 5;
    std::vector<Quest> availableQuests;  ///< read on first use
    std::vector<const ScoreType*> questableTypes;
};

}  // namespace Vrumble::ScoreSystem
