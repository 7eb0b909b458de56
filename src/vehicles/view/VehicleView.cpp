/*
 * Holds the shapes, sounds and effects of a car and passes driving, damage and crashes on to them.
 * The first entry of `renderers` is the hull, on which visibility, leaning and taking apart
 * depend, so `OnCreate` fills an empty list before anything else. Driving input merely stores a
 * wanted slope, which `Lean` approaches step by step. Sounds need `FindSounds` before `OnLaunch`,
 * or the launch stays silent.
 */
#include "vehicles/view/VehicleView.h"

#include <algorithm>
#include "core/effects/EffectsSettings.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/sound/VehicleAudioSystem.h"
#include "vehicles/view/CarDamageFX.h"

namespace Vrumble {

DEFINE_TYPE(VehicleView, BASES(Component) FIELDS(renderers, hullPartCount, rotatableHullRoot, maxHullSlopeAngles,
                                                 hullSlopeLerpFactor, audioSystem, progressionElements, onCrash))

std::vector<Shape*> VehicleView::Shapes() const {
    std::vector<Shape*> shapes(renderers.begin(), renderers.end());
    for (const ProgressionElement& element : progressionElements) {
        for (const SceneObject* object : element.managedElements) {
            if (!object) continue;
            // A shape may be listed in `renderers` and also lie below a progression element, or
            // below two of them; the count keeps it from appearing twice.
            for (Shape* part : object->GetAllInChildren<Shape>(true))
                if (std::ranges::count(shapes, part) == 0) shapes.push_back(part);
        }
    }
    // Handles to shapes that are gone arrive as nulls. Callers such as `OnCrash` use every entry
    // unchecked.
    std::erase(shapes, nullptr);
    return shapes;
}

std::vector<Renderer*> VehicleView::Renderers() const {
    const std::vector<Shape*> shapes = Shapes();
    return {shapes.begin(), shapes.end()};
}

Shape* VehicleView::Hull() const {
    // Null also when the first shape is gone; the next one doesn't take its place.
    return renderers.empty() ? nullptr : renderers.front().Get();
}

std::vector<Shape*> VehicleView::GetHullRenderers() const {
    // The clamp keeps the end within the list: a count of 5 with three renderers gives three, a
    // negative one gives none.
    return {renderers.begin(), renderers.begin() + std::clamp(hullPartCount, 0, int(renderers.size()))};
}

bool VehicleView::IsVisible() const {
    return Hull() && Hull()->IsVisible();
}

void VehicleView::InspectValidity() {
    // A list that was set is left as it is. Otherwise the first shape found becomes the hull.
    if (!renderers.empty()) return;
    for (Shape* shape : Owner().GetAllInChildren<Shape>()) renderers.push_back(shape);
}

void VehicleView::OnCreate() {
    InspectValidity();
    // Relies on the list filled just above. Without a root of its own, the hull itself leans.
    if (!rotatableHullRoot && Hull()) rotatableHullRoot = &Hull()->GetTransform();
    damageFX = GetInChildren<CarDamageFX>();
}

void VehicleView::FindSounds() {
    if (audioSystem) return;
    audioSystem = GetInChildren<VehicleAudioSystem>();
    const SceneObject* usual = EffectsSettings::Current().VehicleAudioSystem();
    // The usual sounds are a fallback for a car that brings none. If both are missing,
    // `audioSystem` stays null and the other methods skip it.
    if (!audioSystem && usual) audioSystem = Instantiate(*usual, &GetTransform())->Get<VehicleAudioSystem>();
}

std::vector<Shape*> VehicleView::TakeApart(std::string_view beginning) {
    std::vector<Shape*> result;
    Shape* hull = Hull();
    if (!hull || !hull->GetMesh()) return result;
    // Begins with the parts already left out, since the list set at the end replaces the old one.
    std::vector<std::string> without = hull->Without();
    for (const Mesh::Part& part : hull->GetMesh()->Parts()) {
        if (!part.name.starts_with(beginning)) continue;
        without.push_back(part.name);
        SceneObject* object = SceneObject::Create(part.name, &GetTransform());
        object->GetTransform().SetLocalPosition(part.bounds.center);
        auto* piece = object->Add<Shape>();
        // The piece uses the hull's mesh and picks its part by name, while the hull leaves out the
        // same name.
        piece->SetMesh(hull->GetMesh());
        piece->SetPart(part.name);
        piece->SetSharedMaterials(hull->SharedMaterials());
        piece->SetWreck(hull->IsWreck());
        result.push_back(piece);
        // Added at the end, so the hull stays first, and a later crash turns the piece into a
        // wreck too.
        renderers.push_back(piece);
    }
    hull->SetWithout(std::move(without));
    return result;
}

void VehicleView::OnLaunch() {
    if (audioSystem) audioSystem->Play();
}

void VehicleView::OnStop() {
    if (audioSystem) audioSystem->Stop();
}

void VehicleView::OnReceiveDriveInput(DrivingInput input, float speedCoeff) {
    // Pitch is strongest at a standstill and roll at full speed. With a coefficient of 0.25, full
    // inputs and limits of 4 and 8 degrees, pitch is 0.75 * 4 = 3 and roll 0.25 * 8 = 2.
    wantedSlope = {(1 - speedCoeff) * input.forward * maxHullSlopeAngles.x, 0,
                   input.steer * speedCoeff * maxHullSlopeAngles.z};
    if (audioSystem) audioSystem->ApplySpeedCoeff(speedCoeff);
}

void VehicleView::OnIntegrityChanged(float takedDamage, float integrity) {
    if (damageFX) damageFX->OnIntegrityChanged(takedDamage, integrity);
}

void VehicleView::ActualizeProgressionElements(int currentLevel) {
    for (const ProgressionElement& element : progressionElements) element.Apply(currentLevel);
}

void VehicleView::Lean() {
    if (!rotatableHullRoot) return;
    Transform& place = *rotatableHullRoot;
    // The part of the remaining way covered in this frame: a factor of 5 and 0.02 s give a tenth.
    // The limit of 1 stops a long frame from overshooting.
    const float share = std::min(Time::Delta() * hullSlopeLerpFactor, 1.f);
    place.SetLocalRotation(Slerp(place.LocalRotation(), Quaternion::Euler(wantedSlope), share));
}

void VehicleView::OnCrash(const DamageSource&) {
    // Fetched before `Disconnect`, because the effects below still need the body and its velocity.
    const Body* body = model ? model->GetBody() : nullptr;
    Disconnect();
    if (audioSystem) audioSystem->Stop();
    for (Shape* shape : Shapes()) shape->SetWreck(true);
    if (damageFX) damageFX->ShowAll();
    onCrash.Invoke();
    // What follows is just for the eye. The wreck state, the damage effects and the event come
    // earlier, so they also reach a car that is out of sight.
    if (!IsVisible()) return;
    DamageEffects::CreateCrashEffect(GetTransform().Position(), GetTransform().Rotation(),
                                     body ? body->Velocity() : Vector3());
    OnCreateDamageEffects(body);
}

}  // namespace Vrumble
