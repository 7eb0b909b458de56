/*
 * Turns a car asset into a car in the scene. `CreateRepresentation` copies the body and the skin
 * and joins them. `CreateVehicle` builds on that, adding the chassis setup, hull and engine from
 * the stats for the wanted level.
 */
#include "vehicles/assets/ArcadeCarAsset.h"

#include "core/base/ImpossibleStateException.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/ArcadeCarEngine.h"
#include "vehicles/physics/SimpleCarModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCarAsset, BASES(VehicleAsset) FIELDS(physicalModel, stats))

VehicleController& ArcadeCarAsset::CreateVehicle(const VehicleCreatingArgs& args) const {
    const ArcadeCarStats scaled = GetScaledStats(args.level);
    VehicleRepresentation representation = CreateRepresentation(args);
    // The cast holds because `CreateRepresentation` refuses a template without a `SimpleCarModel`.
    auto& model = static_cast<SimpleCarModel&>(*representation.physicalModel);
    model.Chassis()->Init(scaled.chassis);
    // The representation is moved away first, so the engine gets `model`, which refers to the
    // component in the scene and not to the moved struct.
    return VehicleController::Create({.representation = std::move(representation),
                                      .hull = std::make_unique<SimpleHull>(scaled.hull),
                                      .engine = std::make_unique<ArcadeCarEngine>(scaled.engine, model)});
}

VehicleRepresentation ArcadeCarAsset::CreateRepresentation(const VehicleCreatingArgs& args) const {
    const SceneObject* skin = GetSkin(args.skinName);
    // Checked before the first copy, so nothing is left standing when it throws.
    if (!physicalModel || !physicalModel->Get<SimpleCarModel>() || !skin || !skin->Get<IVehicleView>())
        throw ImpossibleStateException("INVALID REPRESENTATION of " + ModelName());

    SceneObject& body = *Instantiate(*physicalModel, args.place);
    body.SetName(ModelName());
    SceneObject& visible = *Instantiate(*skin, &body.GetTransform());
    visible.SetName(skin->Name());
    VehicleRepresentation result{ModelName(), body.Get<SimpleCarModel>(), visible.Get<IVehicleView>()};
    result.view->Connect(*result.physicalModel);
    // A silent view has no audio system and is passed over. A null preset is handed on too, and
    // means the skin's own sounds.
    if (VehicleAudioSystem* audio = result.view->AudioSystem()) audio->SetPreset(SoundsPreset());
    return result;
}

}  // namespace Vrumble
