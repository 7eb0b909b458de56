#include "vehicles/view/LooseWheel.h"

#include "core/names/Literals.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::LooseWheel {

Disposable CrashWheel(Shape& wheel, Vector3 velocity) {
    constexpr float Mass = 50;  // kg
    SceneObject& object = wheel.Owner();
    object.SetLayer(Literals::LAYER::DESTROYED);
    object.GetTransform().SetParent(nullptr);

    // Longer along the axle than it is high, it keeps rolling about that.
    const float radius = wheel.LocalBounds().size.y / 2;
    auto* collider = object.Add<CapsuleCollider>();
    collider->SetDirection(CapsuleCollider::Axis::X);
    collider->SetRadius(radius);
    collider->SetHeight(2.3f * radius);

    auto* body = object.Add<Body>();
    body->SetMass(Mass);
    body->SetVelocity(velocity);
    body->SetAngularVelocity(Cross(Vector3::Up(), velocity) / radius);

    return Disposable([object = Handle<SceneObject>(&object)] { Destroy(object); });
}

}  // namespace Vrumble::LooseWheel
