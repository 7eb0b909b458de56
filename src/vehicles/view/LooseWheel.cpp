#include "vehicles/view/LooseWheel.h"

#include "core/names/Literals.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::LooseWheel {

Disposable CrashWheel(Shape& wheel, Vector3 velocity) {
    constexpr float Mass = 50;         // kg
    constexpr double RollingTime = 2;  // seconds until it slows down
    constexpr float Drag = 3;          // 1/s from then on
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

    // On a flat street it would roll for ever.
    const Disposable slowing = Streams::Timer(RollingTime).Subscribe([body = Handle(body)](Unit) {
        if (!body) return;
        body->SetDrag(Drag);
        body->SetAngularDrag(Drag);
    });
    return Disposable([slowing, object = Handle(&object)]() mutable {
        slowing.Dispose();
        Destroy(object);
    });
}

}  // namespace Vrumble::LooseWheel
