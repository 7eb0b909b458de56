/*
 * Goes through the police cars every frame and registers a bar for those in the game whose hull is
 * below its full integrity.
 */
#include "ui/ride/health/PoliceHealthBars.h"

#include "ui/ride/health/IntegrityPresentorProvider.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(PoliceHealthBars, BASES(Component))

void PoliceHealthBars::OnFrame() {
    const auto provider = IntegrityPresentorProvider::Instance();
    if (!provider) return;
    for (VehicleController* cop : VehicleRegistry::GetGroup(CarGroup::Cop)) {
        if (!CarExtensions::IsInGame(cop) || cop->Hull().IntegrityRemains() >= cop->Hull().Integrity()) continue;
        IntegrityPresentorProvider::PresenterWithLeash known;
        // Looked up first, since Register logs an error for a car that already has a bar.
        if (!provider->TryGetRegisteredPresenter(*cop->GetBody(), known)) provider->Register(*cop);
    }
}

}  // namespace Vrumble
