/*
 * Connects the deathmatch's events to its display. The start of a game mode shows the HUD, each
 * change of the leaderboard renews the table and then the arrow, and opponents who enter or leave
 * reality get or lose a bar over their cars. Entry makes the subscriptions and ties them to this
 * object.
 */
#include "ui/ride/deathmatch/DeathmatchUI.h"

#include "ride/GameMode.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ui/ride/deathmatch/DeathmatchLeaderPointer.h"
#include "ui/ride/deathmatch/DeathmatchRatingView.h"
#include "ui/ride/health/CarIntegrityPresenter.h"
#include "ui/ride/health/IntegrityPresentorProvider.h"

namespace Vrumble {

DEFINE_TYPE(DeathmatchUI, BASES(GameModeUI<Deathmatch>) FIELDS(ratingPresenter, deathmatchLeaderPointer))

void DeathmatchUI::Entry() {
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ShowHUD(); }));
    AddToThis(Mode().Rating().LeaderboardChanged().Subscribe([this] { UpdateView(); }));
    ShowHealthBars();
}

void DeathmatchUI::UpdateView() {
    ratingPresenter->Show(Mode().Rating().GetSortedActives());
    PointerToLeader();
}

void DeathmatchUI::PointerToLeader() {
    const Deathmatching::ContestantWithCar leader = Mode().Rating().CurrentLeaderWithCar();
    // SetLeader reads the car, so a leader without one leaves the arrow as it was. The same holds
    // while the rating has no contestant for the player.
    if (leader.car && Mode().Rating().PlayerAsContestant()) deathmatchLeaderPointer->SetLeader(leader);
}

/// The bar of a wreck goes back by itself.
void DeathmatchUI::ShowHealthBars() {
    Deathmatching::FakerManager* fakers = Mode().Fakers();
    // A mode without fakers has no such bars to show.
    if (!fakers) return;
    AddToThis(fakers->EnteredReality().Subscribe([](const Deathmatching::Faker& faker) {
        const auto bars = IntegrityPresentorProvider::Instance();
        // Either the provider or the presenter may be missing; the car then goes without a name.
        if (CarIntegrityPresenter* bar = bars ? bars->Register(*faker.Car()).presenter : nullptr)
            bar->ShowName(faker.Name());
    }));
    // Needs the car as well, so the faker must still have it when this is raised.
    AddToThis(fakers->LeftReality().Subscribe([](const Deathmatching::Faker& faker) {
        if (const auto bars = IntegrityPresentorProvider::Instance()) bars->UnleashPresenter(*faker.Car());
    }));
}

}  // namespace Vrumble
