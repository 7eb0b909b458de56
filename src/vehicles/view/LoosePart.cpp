#include "vehicles/view/LoosePart.h"

#include <algorithm>

#include "core/names/Literals.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::LoosePart {

Disposable ThrowOff(Shape& part, Vector3 velocity) {
    constexpr float Mass = 50;         // kg
    constexpr double RollingTime = 2;  // seconds until it slows down
    constexpr float Drag = 3;          // 1/s from then on
    SceneObject& object = part.Owner();
    object.SetLayer(Literals::LAYER::DESTROYED);
    object.GetTransform().SetParent(nullptr);

    // Longer from side to side than it is high, it keeps rolling about that.
    const Vector3 size = part.LocalBounds().size;
    const float radius = std::min(size.y, size.z) / 2;
    auto* collider = object.Add<CapsuleCollider>();
    collider->SetDirection(CapsuleCollider::Axis::X);
    collider->SetRadius(radius);
    collider->SetHeight(std::max(size.x, 2.3f * radius));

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

}  // namespace Vrumble::LoosePart
