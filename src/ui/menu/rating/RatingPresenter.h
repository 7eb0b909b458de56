#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class GameMode;
class GameModeWindowSwitcher;
class RatingInitializer;
class RatingRewardWindow;
class RatingWindow;

/// Starts the ratings, gives each its window, and offers the prizes that wait.
class RatingPresenter final : public DisposableBehaviour {
    DECLARE_TYPE(RatingPresenter)
public:
    /// Starts what a reward has opened meanwhile.
    void Refresh();
    // These open the prize's window, when there is a prize that waits.

    void OfferPrize();
    void OfferZombiePrize();
    bool IsOffering() const;
    /// The rating button opens that mode's rating from now on.
    void OnGamemodeSelected(const GameMode* gameMode);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Handle<GameModeWindowSwitcher> ratingWindowSwitcher;
    Handle<RatingWindow> spRatingWindow;
    Handle<RatingWindow> zombieRatingWindow;
    Handle<RatingRewardWindow> ratingRewardWindow;

    Handle<RatingInitializer> ratingInitializer;
};

}  // namespace Vrumble
