#pragma once

#include <string>

#include "scoring/quests/IObjective.h"

namespace Vrumble::ScoreSystem {

/// A kind of score, and how much of it is wanted.
class BaseScoreCondition : public IScoreCondition {
public:
    BaseScoreCondition() = default;
    BaseScoreCondition(const ScoreType* type, std::int64_t required);

    const ScoreType* Type() const override;
    const std::string& TypeName() const { return typeName; }
    std::int64_t Required() const override { return required; }
    void ChangeRequired(std::int64_t newValue) { required = newValue; }

    bool TypeIs(const ScoreType& type) const;
    /// Whether its kind exists.
    bool IsValid() const { return Type() != nullptr; }

    /// The total over all rides.
    std::int64_t CurrentScore() const override;
    bool IsCompleted() const override { return CurrentScore() >= Required(); }

    // Texts for the player, empty for a kind that doesn't exist.

    /// Describes the quest with its progress: "Wreck 3/10 police cars".
    virtual std::string GetDescription() const;
    /// "Wreck police cars"
    std::string GetShortDescription() const;
    /// Describes what is left to do.
    virtual std::string GetRemainsDescription() const;
    std::string ToString() const { return GetDescription(); }

protected:
    /// The description of the kind with a text in place of the amount.
    std::string Describe(const std::string& amount) const;

    std::string typeName;  ///< the kind's full name
    std::int64_t required = 0;

private:
    mutable const ScoreType* type = nullptr;  ///< looked up when somebody asks
};

}  // namespace Vrumble::ScoreSystem
