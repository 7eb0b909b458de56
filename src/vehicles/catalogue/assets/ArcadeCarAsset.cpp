/*
 * Builds a drivable car in steps: stats for the asked level, then the model, then a controller
 * that owns hull and engine. The stats come from a virtual method, so a subclass can scale them
 * without a build of its own.
 */
#include "vehicles/catalogue/assets/ArcadeCarAsset.h"

#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "vehicles/CarController.h"
#include "vehicles/driving/ArcadeCarEngine.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCarAsset, BASES(CarAsset) FIELDS(stats))

VehicleController& ArcadeCarAsset::CreateVehicle(const VehicleCreatingArgs& args) const {
    const ArcadeCarStats leveled = GetLeveledStats(args.level);
    VehicleRepresentation representation = CreateRepresentation(args);
    auto* model = dynamic_cast<WheeledVehiclePhysicalModel*>(representation.physicalModel.Get());
    if (!model)
        throw ConversionError(Format("can't cast {0} to {1}", representation.physicalModel->GetType().name,
                                     TypeOf<WheeledVehiclePhysicalModel>().name));
    model->Chassis()->Init(leveled.chassis);
    // Initialisers run in the order written, so the representation is moved away before the engine
    // is made. The engine therefore uses `model`, which was taken earlier.
    return VehicleController::Create<SimpleCarController>(
        {.representation = std::move(representation),
         .hull = std::make_unique<SimpleHull>(leveled.hull),
         .engine = std::make_unique<ArcadeCarEngine>(leveled.engine, *model)});
}

}  // namespace Vrumble
