#include "ui/ride/health/PlayerHealthBar.h"

#include "app/profile/Profile.h"
#include "ride/GameMode.h"
#include "ui/ride/health/CarIntegrityPresenter.h"
#include "ui/ride/health/IntegrityPresentorProvider.h"

namespace Vrumble {

DEFINE_TYPE(PlayerHealthBar, BASES(CarInitableBehaviourService))

void PlayerHealthBar::Init(VehicleController& car) {
    const GameMode* mode = GameMode::Current();
    const auto provider = IntegrityPresentorProvider::Instance();
    if (!provider || !mode || mode->GetHealthBarOptions() == HealthBarOptions::None) return;
    if (CarIntegrityPresenter* bar = provider->Register(car).presenter)
        bar->SetName(Has(mode->GetHealthBarOptions(), HealthBarOptions::ShowNickname) ? Profile::Name() : "");
}

}  // namespace Vrumble
