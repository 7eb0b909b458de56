/*
 * Turns a car into a ghost and back. Enter and Leave count the reasons for it, while OnFrame alone
 * ends the form, so a car can stay a ghost for some time after the last Leave. Change and
 * ChangeBack are a pair: what one does to armour, layers and materials, the other undoes.
 */
#include "combat/powerups/GhostForm.h"

#include <algorithm>

#include "core/names/Literals.h"
#include "core/settings/ResourceLoader.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/PhysicalChassis.h"

namespace Vrumble {

DEFINE_TYPE(GhostForm, BASES(Component))

namespace {

constexpr float additionalArmor = 100500;
constexpr float Clearance = 2.5;  ///< m around the car's place
constexpr LayerMask SolidLayers = Layers({Literals::LAYER::UNDESTRUCTABLE, Literals::LAYER::CAR});

}  // namespace

GhostForm& GhostForm::Of(VehicleController& car) {
    auto* form = car.Get<GhostForm>();
    if (!form) form = car.Owner().Add<GhostForm>();
    form->car = &car;
    return *form;
}

void GhostForm::Enter() {
    ++reasons;
    // Only the first Enter changes the car. A second one during the same form just raises the
    // count; otherwise the armour would be added twice and the ghost material saved as the car's
    // own.
    if (!std::exchange(isGhost, true)) Change();
}
void GhostForm::Leave() {
    --reasons;
}

void GhostForm::OnFrame() {
    if (!isGhost || !car || !car->PhysicalModel()) return;
    // Two overlapping powerups take the count through 1, 2, 1, 0, and only at 0 does the space
    // around the car matter. A wreck skips both conditions.
    if (!car->IsDestroyed() && (reasons > 0 || !IsClear())) return;
    isGhost = false;
    ChangeBack();
}

bool GhostForm::IsClear() const {
    const Body* own = car->GetBody();
    // The sphere also meets the car's own colliders, so those of its body don't count.
    return std::ranges::all_of(
        Physics::OverlapSphere(GetTransform().Position(), Clearance, SolidLayers, Triggers::Ignored),
        [&](const Collider* near) { return near->GetBody() == own; });
}

void GhostForm::Change() {
    car->Hull().IncreaseArmor(additionalArmor);
    SetLayers(Literals::LAYER::Ghost, Literals::LAYER::DESTROYED);
    auto* look = ResourceLoader::Load<Material>("Prefabs/Powerups/Ghost");
    // Without the material the car is a ghost all the same, but keeps its look.
    if (!look || !car->View()) return;
    for (Renderer* renderer : car->View()->Renderers()) {
        clothes.push_back({renderer, renderer->SharedMaterials()});
        renderer->SetSharedMaterials({look});
    }
}

void GhostForm::ChangeBack() {
    car->Hull().IncreaseArmor(-additionalArmor);
    if (!car->IsDestroyed()) SetLayers(Literals::LAYER::CAR, Literals::LAYER::WHEEL);
    // The exchange empties the list, so the next Change starts with a fresh one.
    for (const Clothes& worn : std::exchange(clothes, {}))
        if (worn.renderer) worn.renderer->SetSharedMaterials(worn.materials);
}

void GhostForm::SetLayers(int body, int wheels) {
    car->PhysicalModel()->SetLayer(body);
    if (const PhysicalChassis* chassis = car->PhysicalModel()->Chassis()) chassis->SetWheelLayer(wheels);
}

}  // namespace Vrumble
