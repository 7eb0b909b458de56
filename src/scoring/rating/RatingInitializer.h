#pragma once

#include <functional>

#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "scoring/rating/IRatingService.h"

namespace Vrumble {

class RatingRewardContainer;

/// Owns the two ratings. It sits below the start-up object and lives as long as the program.
class RatingInitializer final : public Component {
    DECLARE_TYPE(RatingInitializer)
public:
    /// What the ratings need to know of the game modes, which build on this part of the game and answer here.
    struct ZombieMode {
        std::function<bool()> isUnlocked = [] { return false; };
        std::function<bool(const Asset& mode)> is = [](const Asset&) { return false; };
    };
    static ZombieMode& Zombies();

    /// The first one that was created, for as long as it lives; later loading scenes bring short-lived copies.
    static RatingInitializer* Instance();

    /// Starts each rating that the player has unlocked and that doesn't run yet.
    void InitRating();

    // Null until `InitRating` has found the rating unlocked. Both count the same points.
    const RatingServicePointer& VrumblePointRating() const { return vrumblePointRating; }
    const RatingServicePointer& ZombieRating() const { return zombieRating; }
    const RatingServicePointer& GetRatingService(const Asset& gameMode) const;

    /// Happens by itself when the player leaves the game or sees a ride's results.
    void Save();

protected:
    void OnCreate() override;

private:
    Handle<RatingRewardContainer> _rewardContainer;
    // Factors on what the bots of each rating gain in a step, to fit them to what rides bring.
    int botPace = 1;
    int zombieBotPace = 1;

    RatingServicePointer vrumblePointRating;
    RatingServicePointer zombieRating;
};

}  // namespace Vrumble
