/*
 * Resolves a stored kind name to its score type and builds the player's texts from that type's
 * descriptions. Validity, comparison and texts go through Type(), which fills the cached pointer
 * from the name when it is still null.
 */
#include "scoring/quests/BaseScoreCondition.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

BaseScoreCondition::BaseScoreCondition(const ScoreType* type, std::int64_t required)
    : typeName(type ? type->FullName() : ""), required(required), type(type) {}

const ScoreType* BaseScoreCondition::Type() const {
    // A name without a kind leaves the pointer null, so the lookup runs again on the next call.
    if (!type) type = ScoreType::FromNameSupportsLegacy(typeName);
    return type;
}

bool BaseScoreCondition::TypeIs(const ScoreType& other) const {
    const ScoreType* own = Type();
    return own && *own == other;
}

std::int64_t BaseScoreCondition::CurrentScore() const {
    return Score::GetTotal(typeName);
}

std::string BaseScoreCondition::Describe(const std::string& amount) const {
    return IsValid() ? Replace(Type()->Description(), "%%", amount) : "";
}
std::string BaseScoreCondition::GetDescription() const {
    // The qualified call bypasses overrides, so the progress shown here is the total over all
    // rides.
    return Describe(Format("{0}/{1}", BaseScoreCondition::CurrentScore(), required));
}
std::string BaseScoreCondition::GetShortDescription() const {
    return IsValid() ? Replace(Type()->ShortDescription(), "%%", "") : "";
}
std::string BaseScoreCondition::GetRemainsDescription() const {
    return Describe(std::to_string(GetRemains()));
}

}  // namespace Vrumble::ScoreSystem
