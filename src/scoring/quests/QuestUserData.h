#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "scoring/quests/Quest.h"

namespace Vrumble::ScoreSystem {

class QuestSettings;

/// How far the player is with the quests beside the missions, kept in "QuestData.json".
class QuestUserData {
    REFLECT_RECORD(QuestUserData, FIELD_AS("activeQuests", ActiveQuests) FIELD_AS("completedQuests", CompletedQuests))

public:
    static constexpr const char* kFileName = "QuestData.json";

    /// Loaded on first use.
    static QuestUserData& Current();
    /// What the file holds, or a new player's. Either way it is brought up to date.
    static QuestUserData Load();
    static void Save(const QuestUserData& data);
    /// The player begins anew.
    static void ResetData();

    /// A new player's data, with the start quests.
    QuestUserData();
    explicit QuestUserData(const QuestSettings& settings);

    const QuestSettings& Settings() const { return *settings; }

    /// Empties the slots whose quests are done or impossible, and saves.
    void Actualize();
    bool HasActiveQuest(const ScoreType* type) const { return IndexOf(type) >= 0; }
    /// The first slot with a quest of that kind; -1 when there is none.
    int IndexOf(const ScoreType* type) const;

    std::string GetSavedData() const;
    static QuestUserData Deserialize(const std::string& json);

    std::vector<std::optional<Quest>> ActiveQuests;         ///< one for each slot
    OrderedMap<std::string, std::int64_t> CompletedQuests;  ///< how often, by the full name of the kind

private:
    const QuestSettings* settings;
};

}  // namespace Vrumble::ScoreSystem
