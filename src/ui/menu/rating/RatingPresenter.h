#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class GameMode;
class GameModeWindowSwitcher;
class RatingInitializer;
class RatingRewardWindow;
class RatingWindow;

/// Starts the ratings when the menu opens, gives each its window, and offers the prizes that wait.
class RatingPresenter final : public DisposableBehaviour {
    DECLARE_TYPE(RatingPresenter)
public:
    /// Offers the prize for points first, and the zombie rating's when that window has closed.
    void CheckRewards();
    /// The rating button opens that mode's rating from now on.
    void OnGamemodeSelected(const GameMode* gameMode);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void OfferRewards();
    void OfferZombieReward();

    Handle<GameModeWindowSwitcher> ratingWindowSwitcher;
    Handle<RatingWindow> spRatingWindow;
    Handle<RatingWindow> zombieRatingWindow;
    Handle<RatingRewardWindow> ratingRewardWindow;

    Handle<RatingInitializer> ratingInitializer;
};

}  // namespace Vrumble
