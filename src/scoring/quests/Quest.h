#pragma once

#include "app/ride/RideState.h"
#include "engine/events/Event.h"
#include "engine/types/Reflect.h"
#include "scoring/quests/BaseScoreCondition.h"

namespace Vrumble::ScoreSystem {

/// A condition with a progress of its own, which others increase.
///
/// While `OneGameOnly` is set, it has to be done within one ride, and reads how far it is from that ride. Once it is
/// done the flag is gone, and the quest stays done. A ride that was over before the quest began doesn't count for it.
class Quest final : public BaseScoreCondition {
    DECLARE_RECORD(Quest)

public:
    Quest() = default;
    using BaseScoreCondition::BaseScoreCondition;
    /// A quest in its own right: nobody listens to it yet.
    Quest(const Quest& other)
        : BaseScoreCondition(other),
          OneGameOnly(other.OneGameOnly),
          currentScore(other.currentScore),
          rideBefore(other.rideBefore) {}
    Quest& operator=(const Quest& other);

    /// Whether there is such a quest, for a kind that exists, that isn't done.
    static bool Valid(const Quest* quest) { return quest && quest->IsValid() && !quest->IsCompleted(); }
    /// Lets the active quests of that kind in `QuestUserData` advance.
    static void CheckQuestCompletion(const ScoreType& type, std::int64_t value);
    static Event<Quest&>& QuestProgressed();

    std::int64_t CurrentScore() const override;
    /// The part that is done, 1 at most.
    float Progress() const { return float(DoneAmount()) / float(required); }

    // Progress. What goes beyond the required amount is lost.

    void SetProgress(std::int64_t value);
    void Increase(std::int64_t value) { SetProgress(currentScore + value); }
    /// Counts what the player has just done. False for a quest that was done before. A one-ride quest that the running
    /// ride fulfils is done for good by this, however much of the ride it has heard of.
    bool TryCount(std::int64_t increase);
    void IncreaseToCompletion() { SetProgress(required); }
    /// Raised after each of them.
    Event<> ScoreChanged;

    std::string GetDescription() const override { return Describe(std::to_string(required)); }
    /// The description, and the progress once there is some.
    std::string GetRemainsDescription() const override;
    /// Says so when it has to be done in one ride.
    std::string GetShortDescription_WithOGOEndfix() const;
    /// Where its kind can be achieved. Null for a kind that doesn't exist.
    const std::vector<std::string>* GetLocationNames() const;

    bool operator==(const Quest& other) const;

    bool OneGameOnly = false;

private:
    std::int64_t DoneAmount() const { return required - GetRemains(); }

    std::int64_t currentScore = 0;
    Handle<Asset> rideBefore = RideState::Current().EndedRide();
};

}  // namespace Vrumble::ScoreSystem
