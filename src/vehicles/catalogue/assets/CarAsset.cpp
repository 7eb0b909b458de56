/*
 * Turns a car's templates into objects in the scene. CreateRepresentation joins the physical model
 * with the skin of the asked name, and CreateDamageableRepresentation makes a parked car out of
 * the result. Skin and sounds come from virtual methods that subclasses answer.
 */
#include "vehicles/catalogue/assets/CarAsset.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/damage/DamageableVehicleRepresentation.h"
#include "vehicles/physics/WeaponCarrier.h"
#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(CarAsset, BASES(VehicleAsset) FIELDS(physicalModel) NEEDED(physicalModel))

const VehiclePhysicalModel* CarAsset::PhysicalModel() const {
    return physicalModel ? physicalModel->Get<VehiclePhysicalModel>() : nullptr;
}

VehicleRepresentation CarAsset::CreateRepresentation(const VehicleCreatingArgs& args) const {
    auto result = VehicleRepresentation::Create(ModelName(), physicalModel, GetSkin(args.skinName), args.place);
    if (VehicleAudioSystem* audio = result.view->AudioSystem()) audio->SetPresetProvider(SoundsPreset());
    return result;
}

DamageableVehicleRepresentation& CarAsset::CreateDamageableRepresentation(const Placement& place) const {
    // Only the place is given, so the skin name and the level keep the defaults of
    // VehicleCreatingArgs.
    const VehicleRepresentation representation = CreateRepresentation({.place = place});
    auto& parked = *representation.physicalModel->Owner().Add<DamageableVehicleRepresentation>();
    parked.Init(representation);
    // Init gets the representation while the weapons are still there; they go afterwards.
    if (WeaponCarrier* weapons = representation.physicalModel->WeaponSystem()) weapons->Dispose();
    return parked;
}

}  // namespace Vrumble
