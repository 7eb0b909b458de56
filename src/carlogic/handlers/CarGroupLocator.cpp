/*
 * Lets weapons look for targets among the cars that handlers have charge of. The creator passes
 * its groups to a locator and joins that with a range selector in a seeker; the locator reads the
 * groups from the scene's CarsInGameService.
 */
#include "carlogic/handlers/CarGroupLocator.h"

#include "carlogic/handlers/CarHandler.h"
#include "carlogic/handlers/CarsInGameService.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/targets/RangeSelector.h"
#include "combat/weapons/targets/TargetSeeker.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(CarGroupSeekerCreator, BASES(TargetSeekerCreator) FIELDS(carGroups))

std::vector<VehicleController*> CarGroupLocator::CarsOf(CarGroup group) const {
    std::vector<VehicleController*> cars;
    // Without a service the list stays empty. A group may still hold wrecks and handlers that are
    // gone, so each entry is checked here.
    if (const CarsInGameService* service = CarsInGameService::Instance())
        for (const CarHandler* handler : service->GetGroup(group))
            if (handler && handler->IsInGame()) cars.push_back(handler->Car());
    return cars;
}

std::shared_ptr<TargetSeeker> CarGroupSeekerCreator::Create(const GunController&) const {
    // Each call makes a new locator and selector, so seekers don't share them.
    return std::make_shared<TargetSeeker>(std::make_shared<CarGroupLocator>(carGroups),
                                          std::make_shared<RangeSelector>());
}

}  // namespace Vrumble::WeaponSystem
