#include "vehicles/catalogue/assets/ArcadeCarAsset.h"

#include "engine/base/Error.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/ArcadeCarEngine.h"
#include "vehicles/physics/SimpleCarModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCarAsset, BASES(VehicleAsset) FIELDS(physicalModel, stats))

VehicleController& ArcadeCarAsset::CreateVehicle(const VehicleCreatingArgs& args) const {
    const ArcadeCarStats scaled = GetScaledStats(args.level);
    VehicleRepresentation representation = CreateRepresentation(args);
    auto* model = dynamic_cast<SimpleCarModel*>(representation.physicalModel.Get());
    if (!model) throw ConversionError("the physical model of " + ModelName() + " has no wheels");
    model->Chassis()->Init(scaled.chassis);
    return VehicleController::Create({.representation = std::move(representation),
                                      .hull = std::make_unique<SimpleHull>(scaled.hull),
                                      .engine = std::make_unique<ArcadeCarEngine>(scaled.engine, *model)});
}

VehicleRepresentation ArcadeCarAsset::CreateRepresentation(const VehicleCreatingArgs& args) const {
    auto result = VehicleRepresentation::Create(ModelName(), physicalModel, GetSkin(args.skinName), args.place);
    if (VehicleAudioSystem* audio = result.view->AudioSystem()) audio->SetPreset(SoundsPreset());
    return result;
}

}  // namespace Vrumble
