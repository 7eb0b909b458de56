#include "ui/menu/rating/RatingPresenter.h"

#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "ride/GameMode.h"
#include "scoring/rating/RatingInitializer.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/rating/GameModeWindowSwitcher.h"
#include "ui/menu/rating/RatingRewardWindow.h"
#include "ui/menu/rating/RatingWindow.h"

namespace Vrumble {

DEFINE_TYPE(RatingPresenter, BASES(DisposableBehaviour)
                                 FIELDS(ratingWindowSwitcher, spRatingWindow, zombieRatingWindow, ratingRewardWindow))

void RatingPresenter::OnCreate() {
    ratingInitializer = RatingInitializer::Instance();
    if (ratingInitializer) ratingInitializer->InitRating();
}

void RatingPresenter::OnStart() {
    if (!ratingInitializer) return;
    CheckRewards();
    spRatingWindow->Assign(ratingInitializer->VrumblePointRating());
    zombieRatingWindow->Assign(ratingInitializer->ZombieRating());
}

void RatingPresenter::OnGamemodeSelected(const GameMode* gameMode) {
    ratingWindowSwitcher->SetGameMode(gameMode);
}

/// The menu calls this in the middle of a step of the navigation, where no window can open yet. That step may be the
/// prize window's own way back, which must not bring it up again.
void RatingPresenter::CheckRewards() {
    if (!ratingInitializer || ratingRewardWindow->IsShowing()) return;
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { OfferRewards(); }));
}

void RatingPresenter::OfferRewards() {
    if (!ratingRewardWindow->TryOffer(ratingInitializer->VrumblePointRating())) return OfferZombieReward();
    AddToThis(ViewExtensions::DoOnFirstHided(*ratingRewardWindow, [this] {
        AddToThis(Streams::NextFrame().Subscribe([this](Unit) { OfferZombieReward(); }));
    }));
}

void RatingPresenter::OfferZombieReward() {
    ratingRewardWindow->TryOffer(ratingInitializer->ZombieRating());
}

}  // namespace Vrumble
