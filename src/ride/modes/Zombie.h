#pragma once

#include <cstdint>

#include "ride/GameMode.h"

namespace Vrumble {

namespace ScoreSystem {
class ScoreType;
}

/// A ride hunted by zombies in place of the police. The spawner's zombie set brings them; the mode keeps count.
class Zombie : public GameMode {
    DECLARE_TYPE(Zombie)

public:
    // What was destroyed in this ride.
    static std::int64_t SimpleZombieKill();
    static std::int64_t BossesZombieKill();

    void Exit() override;

protected:
    void Entry() override;
    void OnStart() override;

private:
    void OnScoreChanged(const ScoreSystem::ScoreType& type);

    DisposableSet counting;
};

}  // namespace Vrumble
