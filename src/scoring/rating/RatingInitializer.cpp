/*
 * Builds the two ratings, hands them out by game mode and saves them when the player leaves or
 * sees results. InitRating creates a service for each unlocked rating through CreateRating, which
 * joins local standings, saved claims and the scene's prizes. Save goes to each service, whose
 * Saving event makes the standings write themselves too.
 */
#include "scoring/rating/RatingInitializer.h"

#include <memory>
#include <utility>

#include "app/ride/RideState.h"
#include "core/storage/SaveBatch.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Application.h"
#include "scoring/rating/IWorldTimeProvider.h"
#include "scoring/rating/LocalRatingData.h"
#include "scoring/rating/PrefsRatingSavedDataService.h"
#include "scoring/rating/RatingRewardContainer.h"
#include "scoring/rating/RatingRewardsConfig.h"
#include "scoring/rating/RatingService.h"
#include "scoring/rating/SaveSchema.h"
#include "ui/framework/navigation/WindowUnlocks.h"

namespace Vrumble {
namespace {

Handle<RatingInitializer> ratingInitializer;

RatingServicePointer CreateRating(SaveSchema schema, std::unique_ptr<IRatingSavedDataService> savedData,
                                  IRewardsConfigProvider& prizes) {
    auto data = std::make_unique<LocalRatingData>(std::make_unique<DeviceDateTime>(), std::move(schema));
    // The reference outlives the move below, since moving a unique_ptr leaves the object where it
    // is.
    const LocalRatingData& standings = *data;
    auto service = std::make_shared<RatingService>(std::move(data), prizes, std::move(savedData));
    service->Saving().Subscribe([&standings] { standings.Save(); }).KeepForever();  // the service owns both
    return service;
}

}  // namespace

DEFINE_TYPE(RatingInitializer, BASES(Component) FIELDS(_rewardContainer, botPace, zombieBotPace))

RatingInitializer::ZombieMode& RatingInitializer::Zombies() {
    static FirstUse<ZombieMode> mode;
    return mode;
}

RatingInitializer* RatingInitializer::Instance() {
    return ratingInitializer;
}

void RatingInitializer::OnCreate() {
    // Later copies subscribe below as well, but a copy whose InitRating never ran has null ratings
    // and saves nothing.
    if (!ratingInitializer) ratingInitializer = this;
    const auto saveIf = [this](bool isLeaving) {
        if (isLeaving) Save();
    };
    // Focus reports true when it is gained and pause reports true when the game stops, so only the
    // focus value is turned round.
    Own(Application::FocusChanged().Subscribe([saveIf](bool hasFocus) { saveIf(!hasFocus); }));
    Own(Application::PauseChanged().Subscribe(saveIf));
    Own(Application::Quitting().Subscribe([this] { Save(); }));
    Own(RideState::ResultsShown().Subscribe([this] { Save(); }));
}

// The prize container is dereferenced for each new rating, so the scene has to assign it before
// this runs.
void RatingInitializer::InitRating() {
    if (!vrumblePointRating && WindowUnlocks::IsAvailable("RatingWindow"))
        vrumblePointRating = CreateRating(SaveSchema::CreateVrumblePointRatingSchema().WithBotPace(botPace),
                                          PrefsRatingSavedDataService::CreateForVrumblePoints(), *_rewardContainer);
    if (!zombieRating && Zombies().isUnlocked())
        zombieRating = CreateRating(SaveSchema::CreateZombieRatingSchema().WithBotPace(zombieBotPace),
                                    PrefsRatingSavedDataService::CreateForZombieMode(), *_rewardContainer);
}

const RatingServicePointer& RatingInitializer::GetRatingService(const Asset& gameMode) const {
    // Until the game modes replace the default answers, each mode gets the points rating.
    return Zombies().is(gameMode) ? zombieRating : vrumblePointRating;
}

void RatingInitializer::Save() {
    // One batch spans both ratings, including what their Saving events write.
    const SaveBatch batch;
    if (vrumblePointRating) vrumblePointRating->Save();
    if (zombieRating) zombieRating->Save();
}

}  // namespace Vrumble
