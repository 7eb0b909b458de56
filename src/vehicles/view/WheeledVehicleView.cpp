#include "vehicles/view/WheeledVehicleView.h"

#include <algorithm>

#include "carlogic/CarDamageFX.h"
#include "engine/graphics/Shape.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(WheeledVehicleView,
            BASES(Component) FIELDS(hull, maxHullSlopeAngles, hullSlopeLerpFactor, progressionElements))

bool WheeledVehicleView::IsVisible() const {
    return hull && hull->IsVisible();
}

void WheeledVehicleView::OnCreate() {
    audioSystem = Get<VehicleAudioSystem>();
    damageFX = GetInChildren<CarDamageFX>();
    if (hull && hull->GetMesh()) MakeWheels();
}

void WheeledVehicleView::MakeWheels() {
    std::vector<std::string> names;
    for (const Mesh::Part& part : hull->GetMesh()->Parts()) {
        if (!part.name.starts_with("wheel")) continue;
        names.push_back(part.name);
        SceneObject* object = SceneObject::Create(part.name, &GetTransform());
        object->GetTransform().SetLocalPosition(part.bounds.center);
        auto* wheel = object->Add<Shape>();
        wheel->SetMesh(hull->GetMesh());
        wheel->SetPart(part.name);
        wheel->SetSharedMaterials(hull->SharedMaterials());
        wheels.push_back(wheel);
    }
    std::ranges::sort(wheels, {}, [](const Handle<Shape>& wheel) { return wheel->Part(); });
    hull->SetWithout(std::move(names));
}

void WheeledVehicleView::OnLaunch() {
    if (audioSystem) audioSystem->Play();
}

void WheeledVehicleView::OnStop() {
    if (audioSystem) audioSystem->Stop();
}

void WheeledVehicleView::OnReceiveDriveInput(DrivingInput input, float speedCoeff) {
    wantedSlope = {(1 - speedCoeff) * input.forward * maxHullSlopeAngles.x, 0,
                   input.steer * speedCoeff * maxHullSlopeAngles.z};
    if (audioSystem) audioSystem->ApplySpeedCoeff(speedCoeff);
}

void WheeledVehicleView::OnIntegrityChanged(float takedDamage, float integrity) {
    if (damageFX) damageFX->OnIntegrityChanged(takedDamage, integrity);
}

void WheeledVehicleView::ActualizeProgressionElements(int currentLevel) {
    for (const ProgressionElement& element : progressionElements) element.Apply(currentLevel);
}

void WheeledVehicleView::OnCrash(const DamageSource&) {
    Disconnect();
    if (IsVisible()) DamageEffects::CreateCrashEffect(GetTransform().Position(), GetTransform().Rotation());
    if (hull) hull->SetWreck(true);
    for (Shape* wheel : wheels)
        if (wheel) wheel->SetWreck(true);
}

void WheeledVehicleView::OnFrame() {
    if (!model || !IsVisible()) return;
    Lean();
    TurnWheels();
}

void WheeledVehicleView::Lean() {
    Transform& place = hull->GetTransform();
    const float share = std::min(Time::Delta() * hullSlopeLerpFactor, 1.f);
    place.SetLocalRotation(Slerp(place.LocalRotation(), Quaternion::Euler(wantedSlope), share));
}

void WheeledVehicleView::TurnWheels() {
    const PhysicalChassis* chassis = model->Chassis();
    if (!chassis || !chassis->IsValid()) return;
    const std::vector<PhysicalAxle>& axles = chassis->Axles();
    for (std::size_t i = 0; i < wheels.size(); ++i) {
        // What has more wheels than it stands on turns the others with the last.
        const PhysicalAxle& axle = axles[std::min(i / 2, axles.size() - 1)];
        const WheelCollider& wheel = i % 2 == 0 ? *axle.left.Get() : *axle.right.Get();
        if (wheels[i]) wheels[i]->GetTransform().SetRotation(wheel.WorldPose().rotation);
    }
}

}  // namespace Vrumble
