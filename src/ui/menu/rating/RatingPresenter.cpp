/*
 * Connects the rating services with their windows. Refresh, which also runs at the start,
 * initialises the ratings and hands each to its window; the offer methods pass the same ratings to
 * the reward window.
 */
#include "ui/menu/rating/RatingPresenter.h"

#include "ride/GameMode.h"
#include "scoring/rating/RatingInitializer.h"
#include "ui/menu/rating/GameModeWindowSwitcher.h"
#include "ui/menu/rating/RatingRewardWindow.h"
#include "ui/menu/rating/RatingWindow.h"

namespace Vrumble {

DEFINE_TYPE(RatingPresenter, BASES(DisposableBehaviour)
                                 FIELDS(ratingWindowSwitcher, spRatingWindow, zombieRatingWindow, ratingRewardWindow))

void RatingPresenter::OnCreate() {
    ratingInitializer = RatingInitializer::Instance();
}

void RatingPresenter::OnStart() {
    Refresh();
}

void RatingPresenter::Refresh() {
    if (!ratingInitializer) return;
    // Comes before the two ratings are read below, so that the windows get what this call has set
    // up.
    ratingInitializer->InitRating();
    spRatingWindow->Assign(ratingInitializer->VrumblePointRating());
    zombieRatingWindow->Assign(ratingInitializer->ZombieRating());
    for (RatingWindow* window : {spRatingWindow.Get(), zombieRatingWindow.Get()}) window->Refresh();
}

void RatingPresenter::OnGamemodeSelected(const GameMode* gameMode) {
    ratingWindowSwitcher->SetGameMode(gameMode);
}

void RatingPresenter::OfferPrize() {
    if (ratingInitializer) ratingRewardWindow->TryOffer(ratingInitializer->VrumblePointRating());
}

void RatingPresenter::OfferZombiePrize() {
    if (ratingInitializer) ratingRewardWindow->TryOffer(ratingInitializer->ZombieRating());
}

bool RatingPresenter::IsOffering() const {
    // Both ratings share this one window, so while one prize is shown, TryOffer refuses the other.
    return ratingRewardWindow->IsShowing();
}

}  // namespace Vrumble
