/*
 * Redirects the shared default target to a copy of the car's hull while the powerup runs. OnStart
 * makes the copy and sets it as the target; OnEnd hands the target back to the car.
 */
#include "carlogic/ai/Clone.h"

#include <utility>

#include "carlogic/ai/SimpleTargetProvider.h"
#include "combat/powerups/HullCopy.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(Clone, BASES(InstantiativePowerup))
static const PowerupRegistration<Clone> cloneRegistration(PowerupAccess::ByClassOnly);

void Clone::OnStart() {
    const Transform& body = Car()->GetBody()->GetTransform();
    const Shape* hull = HullCopy::FindHull(*Car());
    // Addresses are compared, so a second Clone finds the first decoy as the target and ends at
    // once.
    if (!hull || SimpleTargetProvider::Default()->GetTarget() != &body) return Dispose();

    SceneObject& copy = HullCopy::Create(*hull, "Player Clone");
    decoy = &copy.GetTransform();
    // A sibling of the body, not its child, so it doesn't move along with the car.
    decoy->SetParent(body.Parent());
    activateFX.push_back(&copy);
    SimpleTargetProvider::SetDefaultTarget(decoy);
}

void Clone::OnEnd() {
    // After a revive the police chase the new car, and go on with that.
    const Transform* lure = std::exchange(decoy, nullptr);
    // A target that somebody else has set in the meantime stays.
    if (lure && SimpleTargetProvider::Default()->GetTarget() == lure && Car() && Car()->GetBody())
        SimpleTargetProvider::SetDefaultTarget(&Car()->GetBody()->GetTransform());
    InstantiativePowerup::OnEnd();
}

}  // namespace Vrumble
