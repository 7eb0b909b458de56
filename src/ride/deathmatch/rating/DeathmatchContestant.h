#pragma once

#include <optional>
#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/time/Time.h"

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::Deathmatching {

/// What the rating knows of the player or an opponent. The name tells them apart.
struct DeathmatchContestant {
    std::string name;
    double appearTime = 0;              ///< game time
    std::optional<double> dropoutTime;  ///< game time; none while it is in the game
    int score = 0;                      ///< without the bonus for its kills
    int dropoutWitness = 0;             ///< how many others it has outlasted
    int kills = 0;
    bool isPlayer = false;

    bool IsDead() const { return dropoutTime.has_value(); }
    /// Seconds in the game.
    double Lifetime() const { return dropoutTime.value_or(Time::Now()) - appearTime; }

    void SetAsPlayer() { isPlayer = true; }
    void OnDropout() { dropoutTime = Time::Now(); }
    void OnRevive() { dropoutTime.reset(); }
    void OnOpponentDropout() { ++dropoutWitness; }
    void IncreaseKills() { ++kills; }
    void IncreaseScore(int value) { score += value; }
};

/// A contestant and its car. Both are missing where a search has found nobody.
struct ContestantWithCar {
    DeathmatchContestant* contestant = nullptr;  ///< lives as long as its rating
    Handle<VehicleController> car;
};

}  // namespace Vrumble::Deathmatching
