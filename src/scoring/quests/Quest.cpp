/*
 * Keeps a quest's progress, either as a stored count or, while OneGameOnly is set, as the score of
 * the running ride. Changes to the count pass through SetProgress, which caps it, settles a
 * one-ride quest and raises ScoreChanged. CheckQuestCompletion hands a score to the matching
 * active quests and raises the shared QuestProgressed after each.
 */
#include "scoring/quests/Quest.h"

#include "core/localization/Localizer.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "scoring/quests/QuestUserData.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(Quest, FIELD_AS("current", currentScore) FIELD_AS("type", typeName) FIELD_AS("required", required)
                       FIELD_AS("oneGameOnly", OneGameOnly))

Quest& Quest::operator=(const Quest& other) {
    // ScoreChanged is left out: listeners of this quest stay attached, and are not told of the new
    // values.
    BaseScoreCondition::operator=(other);
    OneGameOnly = other.OneGameOnly;
    currentScore = other.currentScore;
    rideBefore = other.rideBefore;
    return *this;
}

void Quest::CheckQuestCompletion(const ScoreType& type, std::int64_t value) {
    for (auto& quest : QuestUserData::Current().ActiveQuests) {
        // Valid also turns down completed quests, so these neither advance nor raise the event
        // again.
        if (!quest || !Valid(&*quest) || !quest->TypeIs(type)) continue;
        quest->Increase(value);
        QuestProgressed().Raise(*quest);
    }
}

Event<Quest&>& Quest::QuestProgressed() {
    static FirstUse<Event<Quest&>> progressed;
    return progressed;
}

std::int64_t Quest::CurrentScore() const {
    if (!OneGameOnly) return currentScore;
    // The ride that had already ended when the quest was made counts as 0, whatever its score.
    if (rideBefore && rideBefore == RideState::Current().mode) return 0;
    const ScoreType* type = Type();
    return type ? type->GetCurrent() : 0;
}

void Quest::SetProgress(std::int64_t value) {
    currentScore = std::min(value, required);
    // From here on CurrentScore() reads the stored count, so the quest stays done when the ride is
    // over. This comes before the event, so that listeners already see the final state.
    if (currentScore == required) OneGameOnly = false;
    ScoreChanged.Raise();
}

bool Quest::TryCount(std::int64_t increase) {
    // A one-ride quest reads the running ride, so it looks done before it has heard of its last step.
    if (!OneGameOnly && IsCompleted()) return false;
    if (IsCompleted()) {
        // Only a one-ride quest gets here. Its stored count may lag behind the ride, so it is
        // filled up instead of increased.
        IncreaseToCompletion();
    } else {
        Increase(increase);
    }
    return true;
}

std::string Quest::GetRemainsDescription() const {
    const std::int64_t done = DoneAmount();
    return GetDescription() + (done >= 1 ? Format("\n({0}/{1})", done, required) : "");
}

std::string Quest::GetShortDescription_WithOGOEndfix() const {
    const bool saysSo = OneGameOnly && !TypeIs(ScoreType::Survive);
    return GetShortDescription() + (saysSo ? " " + Localizer::GetLocalized("phrases.one_game") : "");
}

const std::vector<std::string>* Quest::GetLocationNames() const {
    const ScoreType* type = Type();
    return type ? &type->LocationNames : nullptr;
}

bool Quest::operator==(const Quest& other) const {
    return CurrentScore() == other.CurrentScore() && required == other.required && typeName == other.typeName;
}

}  // namespace Vrumble::ScoreSystem
