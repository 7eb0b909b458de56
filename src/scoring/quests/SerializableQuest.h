#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "scoring/quests/Quest.h"

namespace Vrumble::ScoreSystem {

enum class QuestDifficulty { Easy, Medium, Hard };
ENUM_NAMES(QuestDifficulty, Easy, Medium, Hard)

/// A quest in designer data.
class ISerializableQuest {
public:
    virtual ~ISerializableQuest() = default;
    virtual bool IsValid() const = 0;
    virtual const std::string& TypeName() const = 0;
    virtual bool OneGame() const = 0;
    virtual std::int16_t GetRequiredValue(QuestDifficulty difficulty) const = 0;

    /// Whether it is valid and so is its kind, which `type` becomes; else null.
    bool IsValidType(const ScoreType*& type) const;
    /// A new quest; none when the record or its kind isn't valid. It is for one game exactly when the record says so.
    std::optional<Quest> ToQuest(QuestDifficulty difficulty = QuestDifficulty::Easy) const;
};

class SerializableQuest final : public ISerializableQuest {
    DECLARE_RECORD(SerializableQuest)

public:
    SerializableQuest() = default;
    SerializableQuest(std::string typeName, std::int16_t required, bool oneGame = false)
        : typeName(std::move(typeName)), required(required), oneGame(oneGame) {}

    bool IsValid() const override;
    const std::string& TypeName() const override { return typeName; }
    bool OneGame() const override { return oneGame; }
    std::int16_t GetRequiredValue(QuestDifficulty = QuestDifficulty::Easy) const override { return required; }

    /// The quests of all valid records.
    static std::vector<Quest> ToQuests(const std::vector<SerializableQuest>& records);

private:
    bool enabled = true;
    std::string typeName;  ///< the full name of a kind of score
    std::int16_t required = 0;
    bool oneGame = false;  ///< to be done within one ride
};

/// Asks for more the harder it is to be.
class SerializableQuest_WithDifficulty final : public ISerializableQuest {
    DECLARE_RECORD(SerializableQuest_WithDifficulty)

public:
    bool IsValid() const override;
    const std::string& TypeName() const override { return typeName; }
    bool OneGame() const override { return oneGame; }
    std::int16_t GetRequiredValue(QuestDifficulty difficulty) const override;

private:
    std::string typeName;
    bool oneGame = false;  ///< has no effect on daily quests, which go on from ride to ride
    std::int16_t baseRequired = 0;
    std::int16_t mediumRequired = 0;  ///< 0: the base, like the next one
    std::int16_t hardRequired = 0;
};

}  // namespace Vrumble::ScoreSystem
