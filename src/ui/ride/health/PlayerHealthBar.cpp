/*
 * Gets the player's car a bar from the provider in one of two ways: Init follows the game mode's
 * options, while a car announced by InputCarHandler gets a nameless bar whatever the mode says.
 */
#include "ui/ride/health/PlayerHealthBar.h"

#include "app/profile/Profile.h"
#include "engine/events/Streams.h"
#include "ride/GameMode.h"
#include "ride/handlers/InputCarHandler.h"
#include "ui/ride/health/CarIntegrityPresenter.h"
#include "ui/ride/health/IntegrityPresentorProvider.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(PlayerHealthBar, BASES(CarInitableBehaviourService) FIELDS(optionsWithoutMode))

void PlayerHealthBar::OnCreate() {
    AddToThis(InputCarHandler::OnPlayerAppeared().Subscribe([this](InputCarHandler& handler) {
        // The car is held by a handle, as it may vanish during the wait; the provider is looked up
        // only afterwards.
        AddToThis(Streams::NextFrame().Subscribe([car = Handle(handler.Car())](Unit) {
            const auto provider = IntegrityPresentorProvider::Instance();
            if (!provider || !car) return;
            if (CarIntegrityPresenter* bar = provider->Register(*car).presenter) bar->ShowName("");
        }));
    }));
}

void PlayerHealthBar::Init(VehicleController& car) {
    const GameMode* mode = GameMode::Current();
    const auto provider = IntegrityPresentorProvider::Instance();
    const HealthBarOptions options = mode ? mode->GetHealthBarOptions() : optionsWithoutMode;
    if (!provider || options == HealthBarOptions::None) return;
    if (CarIntegrityPresenter* bar = provider->Register(car).presenter)
        bar->ShowName(Has(options, HealthBarOptions::ShowNickname) ? Profile::Name() : "");
}

}  // namespace Vrumble
