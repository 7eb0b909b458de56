#include "vehicles/view/WheeledVehicleView.h"

#include <algorithm>

#include "core/effects/EffectsSettings.h"
#include "engine/graphics/Shape.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"
#include "vehicles/view/CarDamageFX.h"
#include "vehicles/view/FrameTokenizer.h"
#include "vehicles/view/LoosePart.h"
#include "vehicles/view/Skid.h"

namespace Vrumble {

DEFINE_TYPE(WheeledVehicleView,
            BASES(Component) FIELDS(hull, maxHullSlopeAngles, hullSlopeLerpFactor, progressionElements, onCrash))

namespace {

/// From that angle on, in radians, a wheel that slides sideways leaves a mark.
constexpr float SlipToSkid = 0.2f;

}  // namespace

std::vector<Renderer*> WheeledVehicleView::Renderers() const {
    std::vector<Renderer*> result{hull.Get()};
    result.insert(result.end(), wheels.begin(), wheels.end());
    for (Shape* part : UpgradeParts()) result.push_back(part);
    std::erase(result, nullptr);
    return result;
}

std::vector<Shape*> WheeledVehicleView::UpgradeParts() const {
    std::vector<Shape*> parts;
    for (const ProgressionElement& element : progressionElements)
        for (const SceneObject* object : element.managedElements)
            if (object) std::ranges::copy(object->GetAllInChildren<Shape>(true), std::back_inserter(parts));
    return parts;
}

bool WheeledVehicleView::IsVisible() const {
    return hull && hull->IsVisible();
}

void WheeledVehicleView::OnCreate() {
    damageFX = GetInChildren<CarDamageFX>();
}

void WheeledVehicleView::FindSounds() {
    audioSystem = GetInChildren<VehicleAudioSystem>();
    const SceneObject* usual = EffectsSettings::Current().VehicleAudioSystem();
    if (!audioSystem && usual) audioSystem = Instantiate(*usual, &GetTransform())->Get<VehicleAudioSystem>();
}

void WheeledVehicleView::MakeWheels() {
    if (!wheels.empty()) return;
    for (Shape* wheel : TakeApart("wheel")) wheels.push_back(wheel);
    std::ranges::sort(wheels, {}, [](const Handle<Shape>& wheel) { return wheel->Part(); });
}

std::vector<Shape*> WheeledVehicleView::TakeApart(std::string_view beginning) {
    std::vector<Shape*> result;
    if (!hull || !hull->GetMesh()) return result;
    std::vector<std::string> without = hull->Without();
    for (const Mesh::Part& part : hull->GetMesh()->Parts()) {
        if (!part.name.starts_with(beginning)) continue;
        without.push_back(part.name);
        SceneObject* object = SceneObject::Create(part.name, &GetTransform());
        object->GetTransform().SetLocalPosition(part.bounds.center);
        auto* piece = object->Add<Shape>();
        piece->SetMesh(hull->GetMesh());
        piece->SetPart(part.name);
        piece->SetSharedMaterials(hull->SharedMaterials());
        piece->SetWreck(hull->IsWreck());
        result.push_back(piece);
    }
    hull->SetWithout(std::move(without));
    return result;
}

void WheeledVehicleView::Connect(VehiclePhysicalModel& value) {
    Disconnect();
    MakeWheels();
    if (!audioSystem) FindSounds();
    model = &value;
    frameToken = FrameTokenizer::Instance().GetToken();
    const PhysicalChassis* chassis = value.Chassis();
    if (chassis && chassis->IsValid()) MakeSkids(chassis->Axles().back());
}

void WheeledVehicleView::Disconnect() {
    model = nullptr;
    colorTrails.Stop();
    connected.Clear();
}

void WheeledVehicleView::MakeSkids(const PhysicalAxle& axle) {
    const SceneObject* source = EffectsSettings::Current().SkidTemplate();
    if (!source) return;
    const auto make = [&] {
        auto* skid = Instantiate(*source, &GetTransform())->Get<Skid>();
        connected.Add(Disposable([skid = Handle(skid)] {
            if (skid) skid->Release();
        }));
        return skid;
    };
    Skid &left = *make(), &right = *make();
    connected.Add(axle.Bind(left, right, SlipToSkid));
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
    const Body* body = model ? model->GetBody() : nullptr;
    Disconnect();
    if (audioSystem) audioSystem->Stop();
    MakeWheels();
    if (hull) hull->SetWreck(true);
    for (Shape* wheel : wheels)
        if (wheel) wheel->SetWreck(true);
    for (Shape* part : UpgradeParts()) part->SetWreck(true);
    if (damageFX) damageFX->ShowAll();
    onCrash.Invoke();
    if (!IsVisible()) return;
    DamageEffects::CreateCrashEffect(GetTransform().Position(), GetTransform().Rotation(),
                                     body ? body->Velocity() : Vector3());
    ThrowPartsOff(body);
}

void WheeledVehicleView::ThrowPartsOff(const Body* wrecked) {
    constexpr float Outwards = 3, Upwards = 4;  // m/s
    std::vector<Shape*> parts = TakeApart("ram");
    parts.insert(parts.end(), wheels.begin(), wheels.end());
    for (Shape* part : parts) {
        if (!part) continue;
        const Transform& place = part->GetTransform();
        const Vector3 side = GetTransform().Right() * (std::clamp(place.LocalPosition().x, -1.f, 1.f) * Outwards);
        const Vector3 drive = wrecked ? wrecked->VelocityAt(place.Position()) : Vector3();
        connected.Add(LoosePart::ThrowOff(*part, drive + side + Vector3::Up() * Upwards));
    }
}

void WheeledVehicleView::SetColorSkid(Color color, float time) {
    constexpr float AboveRoad = 0.02f;  // m
    std::vector<Vector3> places;
    for (const Shape* wheel : wheels) {
        if (!wheel) continue;
        const Vector3 middle = wheel->GetTransform().LocalPosition();
        places.emplace_back(middle.x, AboveRoad, middle.z);
    }
    colorTrails.Emit(GetTransform(), places, color, time);
}

void WheeledVehicleView::OnFrame() {
    colorTrails.Update();
    if (!model || !IsVisible()) return;
    Lean();
    if (FrameTokenizer::Instance().HaveAccessAtCurrentFrame(frameToken)) TurnWheels();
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
