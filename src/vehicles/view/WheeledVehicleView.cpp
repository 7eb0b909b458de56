#include "vehicles/view/WheeledVehicleView.h"

#include <algorithm>

#include "carlogic/effects/CarDamageFX.h"
#include "carlogic/effects/Skid.h"
#include "engine/graphics/Shape.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"
#include "vehicles/view/FrameTokenizer.h"
#include "vehicles/view/LooseWheel.h"
#include "world/effects/EffectsSettings.h"

namespace Vrumble {

DEFINE_TYPE(WheeledVehicleView,
            BASES(Component) FIELDS(hull, maxHullSlopeAngles, hullSlopeLerpFactor, progressionElements))

namespace {

/// From that angle on, in radians, a wheel that slides sideways leaves a mark.
constexpr float SlipToSkid = 0.2f;

}  // namespace

std::vector<Renderer*> WheeledVehicleView::Renderers() const {
    std::vector<Renderer*> result{hull.Get()};
    result.insert(result.end(), wheels.begin(), wheels.end());
    std::erase(result, nullptr);
    return result;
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
    if (!hull || !hull->GetMesh() || !wheels.empty()) return;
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
    const VehiclePhysicalModel* wrecked = model;
    Disconnect();
    if (audioSystem) audioSystem->Stop();
    MakeWheels();
    if (hull) hull->SetWreck(true);
    for (Shape* wheel : wheels)
        if (wheel) wheel->SetWreck(true);
    if (damageFX) damageFX->ShowAll();
    if (!IsVisible()) return;
    DamageEffects::CreateCrashEffect(GetTransform().Position(), GetTransform().Rotation());
    ThrowWheelsOff(wrecked);
}

void WheeledVehicleView::ThrowWheelsOff(const VehiclePhysicalModel* wrecked) {
    constexpr float Outwards = 3, Upwards = 4;  // m/s
    const Body* body = wrecked ? wrecked->GetBody() : nullptr;
    for (Shape* wheel : wheels) {
        if (!wheel) continue;
        const Transform& place = wheel->GetTransform();
        const Vector3 side = GetTransform().Right() * (place.LocalPosition().x < 0 ? -Outwards : Outwards);
        const Vector3 drive = body ? body->VelocityAt(place.Position()) : Vector3();
        connected.Add(LooseWheel::CrashWheel(*wheel, drive + side + Vector3::Up() * Upwards));
    }
}

void WheeledVehicleView::SetColorSkid(Color color, float time) {
    std::vector<Transform*> places;
    for (Shape* wheel : wheels)
        if (wheel) places.push_back(&wheel->GetTransform());
    colorTrails.Emit(places, color, time);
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
