/*
 * Reads the zombie kills from the score sheet instead of counting them itself. While the mode
 * runs, it listens for score increases and raises a view update when one of the two kill scores
 * has grown.
 */
#include "ride/modes/Zombie.h"

#include "combat/powerups/OilLeak.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(Zombie, BASES(GameMode))

std::int64_t Zombie::SimpleZombieKill() {
    return Score::GetCurrent(ScoreType::DestroyZombie);
}

std::int64_t Zombie::BossesZombieKill() {
    return Score::GetCurrent(ScoreType::DestroyZombieBoss);
}

void Zombie::Entry() {
    Powerup::ExcludeFromGamemode(GetType(), std::string(TypeOf<OilLeak>().name));  // who walks doesn't skid
}

void Zombie::OnStart() {
    counting.Add(Score::OnScoreIncreased().Subscribe([this](const ScoreType& type) { OnScoreChanged(type); }));
}

void Zombie::Exit() {
    GameMode::Exit();
    // Ends the subscription made in `OnStart`, whose callback holds `this`.
    counting.Clear();
}

void Zombie::OnScoreChanged(const ScoreType& type) {
    // Compares addresses, as each score type is one shared object; other scores leave the view
    // alone.
    if (&type == &ScoreType::DestroyZombie || &type == &ScoreType::DestroyZombieBoss) OnUpdateView().Raise();
}

}  // namespace Vrumble
