/*
 * Ties an active component to the nearest active body, on its own object or above it. Enabling and
 * a change of parent both go through FindBody, which moves the part from the old body's list to
 * the new one's and tells both; disabling only takes it off the list.
 */
#include "engine/physics/BodyPart.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(BodyPart, BASES(Component))

namespace {

template <class Accept>
Body* NearestBody(const Transform* place, Accept&& accept) {
    for (; place; place = place->Parent())
        for (Component* component : place->Owner().Components())
            if (&component->GetType() == &Body::StaticType() && accept(*component))
                return static_cast<Body*>(component);
    return nullptr;
}

}  // namespace

Body* BodyPart::GetBody() const {
    if (IsActive()) return body;
    // An inactive part has no stored body, so it searches afresh and accepts inactive bodies too.
    return NearestBody(&GetTransform(), [](const Component&) { return true; });
}

void BodyPart::OnEnable() {
    // FindBody stays silent when it finds none, so the call below makes up for that: OnBodyChanged
    // comes once either way.
    body = nullptr;
    FindBody();
    if (!body) OnBodyChanged();
}

void BodyPart::OnDisable() {
    if (!body) return;
    std::erase(body->parts, this);
    body->Changed();
    body = nullptr;
}

void BodyPart::OnParentChanged() {
    if (IsActive()) FindBody();
}

void BodyPart::FindBody() {
    Body* nearest = NearestBody(&GetTransform(), [](const Component& each) { return each.IsActive(); });
    if (nearest == body) return;
    if (body) {
        std::erase(body->parts, this);
        body->Changed();
    }
    body = nearest;
    if (body) {
        body->parts.push_back(this);
        body->Changed();
    }
    OnBodyChanged();
}

}  // namespace Engine
