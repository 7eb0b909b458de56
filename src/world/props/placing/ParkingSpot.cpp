/*
 * Puts a copy of a random template on the spot at the start, turned round half of the time if
 * randomize is set.
 */
#include "world/props/placing/ParkingSpot.h"

#include "app/abtests/AbWrappers.h"
#include "core/collections/RandomItem.h"
#include "core/names/Literals.h"

namespace Vrumble {

DEFINE_TYPE(ParkingSpot, BASES(Component) FIELDS(randomize, templates))

void ParkingSpot::OnStart() {
    if (templates.empty()) return;
    const Transform& spot = GetTransform();
    Vector3 angles = spot.Rotation().EulerAngles();
    if (randomize && Random::Shared().Below(2) == 1) angles.y += 180;
    const SceneObject* car = GetRandomItem(templates);
    if (!car) return;
    // The template's own position serves as an offset from the spot, along the world's axes.
    SceneObject* copy =
        Instantiate(*car, {spot.Position() + car->GetTransform().Position(), Quaternion::Euler(angles), spot.Parent()});
    if (copy->Layer() == Literals::LAYER::CAR) copy->SetTag(AbWrappers::neutral_cars::GetTagForNeutralCar());
}

}  // namespace Vrumble
