/*
 * Rolls what one tick does to a simulated opponent. `SimulateRandomAction` weighs five outcomes by
 * the opponent's temper, draws one and has the `Faker` carry it out. The amounts of points and
 * damage come from curves read at a random value.
 */
#include "ride/deathmatch/settings/FakerTickStats.h"

#include "engine/math/Random.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/settings/FakerStats.h"

namespace Vrumble::Deathmatching {

DEFINE_TYPE(FakerTickStats, FIELDS(duration, nothingHappenChance, increaseScoreChance, damageChance, bonusChance,
                                   leaveChance, vrumbleChance, maxScoreChange, scoreChancing, maxTakingDamage,
                                   integrityChangeChancing, newFakePlayerChance))

ChanceDistributor FakerTickStats::GetChances(const FakerStats& stats) const {
    // A temper bends a weight by its steps from Normal: High (2) gives 2.5, Low (-2) gives 1 / 2.5
    // = 0.4. The weight for nothing happening is left as it is.
    const auto times = &FakerStats::ToChanceMultiplier;
    return ChanceDistributor({nothingHappenChance, increaseScoreChance * times(stats.scoreIncrease),
                              damageChance * times(stats.takeDamage), bonusChance * times(stats.gainBonus),
                              leaveChance * times(stats.leaveSession)});
}

void FakerTickStats::SimulateRandomAction(Faker& faker) const {
    enum class Action { Nothing, IncreaseScore, TakeDamage, GainBonus, LeaveSession };
    // The rolled index is a position in the list of `GetChances`, so the enum has to keep that
    // list's order.
    switch (Action(GetChances(faker.Stats()).RollIndex())) {
        case Action::Nothing:
            return faker.DoNothing();
        case Action::IncreaseScore:
            return faker.IncreaseScore(GetRandomScoreChanging(faker.Stats()));
        case Action::TakeDamage:
            return TakeDamage(faker);
        case Action::GainBonus:
            return faker.GainBonus();
        case Action::LeaveSession:
            return faker.CheckLeaveSession();
    }
}

void FakerTickStats::TakeDamage(Faker& faker) const {
    if (Random::Shared().Real(0, 1) < vrumbleChance) return faker.VrumbleWithSomeone();
    faker.TakeDamage(GetRandomDamageTo(faker.Stats()), 0, "tick");
}

int FakerTickStats::GetRandomScoreChanging(const FakerStats& stats) const {
    return int(scoreChancing.Evaluate(Random::Shared().Real(0, 1)) * float(maxScoreChange) * float(stats.carLevel));
}

float FakerTickStats::GetRandomDamageTo(const FakerStats&) const {
    return integrityChangeChancing.Evaluate(Random::Shared().Real(0, 1)) * maxTakingDamage;
}

float FakerTickStats::GetNewPlayerCurrentChance(int activeContestantsCount, int maxActiveContestantsCount) const {
    // The casts keep the fraction: 6 of 8 reads the curve at 0.75, not at 0.
    return newFakePlayerChance.Evaluate(float(activeContestantsCount) / float(maxActiveContestantsCount));
}

bool FakerTickStats::IsRolledBonus() const {
    // Temper plays no part here. With the default weights the chance is 0.05 / 1.1, about 4.5
    // percent.
    const float total = nothingHappenChance + increaseScoreChance + damageChance + bonusChance + leaveChance;
    return Random::Shared().Real(0, 1) <= bonusChance / total;
}

}  // namespace Vrumble::Deathmatching
