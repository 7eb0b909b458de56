/*
 * Turns a chaser towards its target: `Init` sets it facing the target and moving, then `OnFrame`
 * picks full left, full right or straight from the angle that is left.
 */
#include "legacy/cars/AI.h"

#include <cmath>

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(AI, BASES(Component) FIELDS(car))

void AI::Init(int newCategory, Car_old* newTarget) {
    category = newCategory;
    target = newTarget;
    if (!target) return;
    const Vector3 way = PhysicsExtensions::SetY(TargetPos() - GetTransform().Position(), 0);
    // With the target straight above or below, `way` is zero and gives no direction, so the
    // rotation stays.
    if (way != Vector3()) GetTransform().SetRotation(Quaternion::LookRotation(way));
    car->GetBody().SetVelocity(GetTransform().Forward() * (target->GetBody().Velocity().Length() * 0.75f));
    car->SetSteerInput(0);
}

Vector3 AI::TargetPos() const {
    return target->GetTransform().Position();
}

void AI::OnFrame() {
    if (!car->IsStarted()) return;
    if (target) {
        const Vector3 here = GetTransform().Position();
        const float angle = -PhysicsExtensions::AngleTo(GetTransform(), PhysicsExtensions::SetY(TargetPos(), here.y));
        const float threshold = Lerp(7, 3, Distance(here, TargetPos()) / 200);  // degrees
        steer = !rotate ? 0.f : angle >= 0 ? 1.f : -1.f;
        // Steering starts at the threshold but ends only below a third of it, which prevents
        // flicker around one limit. At 100 m the threshold is 5 degrees, so it stops under about
        // 1.7. The result takes effect in the next frame.
        rotate = std::abs(angle) >= (rotate ? threshold / 3 : threshold);
    }
    car->SetSteerInput(steer);
}

void AI::OnDestroy() {
    destroyed.Raise(*this);
    destroyed.RemoveAll();
}

}  // namespace Vrumble::Legacy
