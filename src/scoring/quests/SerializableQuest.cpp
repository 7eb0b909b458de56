/*
 * Turns designer records into playable quests. ToQuest first checks the record, then looks up its
 * kind, then asks the record for the amount that fits the difficulty. The two record classes
 * differ in what they call valid and in how they choose that amount.
 */
#include "scoring/quests/SerializableQuest.h"

#include "core/names/NameAnnotation.h"
#include "engine/base/Text.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(SerializableQuest,
            FIELDS(enabled) NAMED_FIELD(typeName, ScoreTypePopup()) FIELDS(required, oneGame) NEEDED(required))
DEFINE_TYPE(SerializableQuest_WithDifficulty,
            NAMED_FIELD(typeName, ScoreTypePopup()) FIELDS(oneGame, baseRequired, mediumRequired, hardRequired))

bool ISerializableQuest::IsValidType(const ScoreType*& type) const {
    // The record is checked first, so a disabled or blank one causes no lookup.
    type = IsValid() ? ScoreType::FromNameSupportsLegacy(TypeName()) : nullptr;
    return type != nullptr;
}

std::optional<Quest> ISerializableQuest::ToQuest(QuestDifficulty difficulty) const {
    const ScoreType* type = nullptr;
    if (!IsValidType(type)) return std::nullopt;
    // The quest takes its name from the type found, so a record with a legacy name yields a quest
    // with the type's own full name.
    Quest quest(type, GetRequiredValue(difficulty));
    quest.OneGameOnly = OneGame();
    return quest;
}

bool SerializableQuest::IsValid() const {
    return enabled && required > 0 && !IsBlank(typeName);
}

std::vector<Quest> SerializableQuest::ToQuests(const std::vector<SerializableQuest>& records) {
    std::vector<Quest> quests;
    // Invalid records are skipped, so positions in the result need not match those in the input.
    for (const SerializableQuest& record : records)
        if (const auto quest = record.ToQuest()) quests.push_back(*quest);
    return quests;
}

bool SerializableQuest_WithDifficulty::IsValid() const {
    return baseRequired > 0 && !IsBlank(typeName);
}

std::int16_t SerializableQuest_WithDifficulty::GetRequiredValue(QuestDifficulty difficulty) const {
    // With base 10, medium 0 and hard 30, Medium asks for 10 and Hard for 30. A missing hard
    // amount falls back to the base, not to medium.
    if (difficulty == QuestDifficulty::Medium && mediumRequired > 0) return mediumRequired;
    if (difficulty == QuestDifficulty::Hard && hardRequired > 0) return hardRequired;
    return baseRequired;
}

}  // namespace Vrumble::ScoreSystem
