/*
 * Builds a car in its holder, lets it settle under physics, and changes its skin, level parts and
 * materials. Init has to run before the calls that reach the car, since they read `representation`
 * without a check. Level and last skin are looked up in the garage by model name, while `look` is
 * remembered here so that it can be put on again after a change of skin.
 */
#include "ui/menu/garage/ShowroomCar.h"

#include "economy/garage/Garage.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Renderer.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/framework/motion/TransformExtension.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(ShowroomCar, BASES(DisposableBehaviour))

void ShowroomCar::Init(const PlayableArcadeCarAsset& car) {
    constexpr double SettleTime = 3;  // seconds

    representation.emplace(car, Placement(&GetTransform()));
    representation->Representation().GetTransform()->SetLocalRotation(Quaternion::Identity());
    ShowLevel();

    Body& body = *representation->Representation().physicalModel->GetBody();
    body.SetDetection(Detection::Discrete);
    FrozenAxes frozen = body.Frozen();
    // Locks sideways movement but leaves the other axes as they were, so the car can still drop
    // without drifting off its holder.
    frozen.moveX = frozen.moveZ = true;
    body.SetFrozen(frozen);
    // Physics is needed only until the car has come to rest, so it is switched off after 3
    // seconds.
    AddToThis(Streams::Timer(SettleTime).Subscribe([this](Unit) { representation->DisablePhysics(); }));
}

std::string ShowroomCar::ModelName() const {
    return Car().ModelName();
}

bool ShowroomCar::IsOpened() const {
    return Garage::IsCarOpened(ModelName());
}

void ShowroomCar::Wear(const SceneObject& skin) {
    // Skins are compared by name, and a car without a representation is left alone.
    if (!representation->HasRepresentation() || representation->SkinName() == skin.Name()) return;
    representation->Reskin(skin);
    // Both steps work on the view present at the time, so they are repeated here; otherwise the
    // new skin would lack the level's parts and the look.
    ShowLevel();
    AffectMaterials();
    Console::Log("Reset skin");
}

void ShowroomCar::WearLastSkin() {
    // When no skin is found for the stored name, the car keeps what it wears.
    if (const SceneObject* skin = Car().GetSkin(Garage::GetLastSkin(ModelName()))) Wear(*skin);
}

void ShowroomCar::ShowLevel() const {
    if (IVehicleView* view = GetView()) view->ActualizeProgressionElements(Garage::GetCurrentLevel(ModelName()));
}

void ShowroomCar::SetLook(const MaterialsChanger& changer) {
    look = changer;
    AffectMaterials();
}

void ShowroomCar::AffectMaterials() {
    // Lets go of the earlier changes first, so that a new look replaces the old one rather than
    // adding to it.
    materialChanges.Clear();
    if (!look || !GetView()) return;
    for (Renderer* renderer : GetView()->Renderers()) materialChanges.Add(look->Change(*renderer->GetMaterial()));
}

void ShowroomCar::Recentre() const {
    TransformExtension::ResetChildToLocal(GetTransform(), true, false, true);
}

}  // namespace Vrumble
