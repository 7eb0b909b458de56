/*
 * Keeps the local position, rotation and scale of an object as the truth and works out its world
 * matrix and rotation when somebody asks, storing them until the next change. World setters turn
 * their value into a local one through the parent and end in the local setters. These call
 * Changed, which marks the stored world place as unknown here and below and tells the followers.
 * Reading a place works upwards and fills in the parents first, so an unknown parent means unknown
 * children. Changes of parent or sibling order are handed to Lifecycle.
 */
#include "engine/scene/Transform.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/TransformFollower.h"

namespace Engine {

DEFINE_TYPE(Transform,
            BASES(Component) FIELDS(localPosition, localRotation, localScale)
                CALLS(SetLocalPosition, SetLocalRotation, SetLocalScale, SetAsFirstSibling, SetAsLastSibling))

Transform::Transform() = default;

void Transform::SetParent(Transform* newParent, bool keepWorldPlace) {
    // Naming the present parent again changes nothing, not even the place among the siblings.
    if (newParent == parent) return;
    // IsChildOf counts the object itself, so this also refuses an object as its own parent. A ring
    // of parents would make the walks up the hierarchy endless.
    if (newParent && newParent->IsChildOf(*this))
        throw ArgumentError("\"" + newParent->Name() + "\" lies below \"" + Name() + "\" and can't be its parent");
    Lifecycle::Move(*this, newParent, newParent ? newParent->GetScene() : GetScene(), keepWorldPlace);
}

// Searches the list of siblings from its start, so the cost grows with their number. Roots are
// found through their scene by owner; an object with neither parent nor scene gets 0.
int Transform::SiblingIndex() const {
    if (parent) return static_cast<int>(std::ranges::find(parent->children, this) - parent->children.begin());
    if (const Scene* scene = GetScene()) {
        const auto& roots = scene->Roots();
        return static_cast<int>(std::ranges::find(roots, &Owner()) - roots.begin());
    }
    return 0;
}

void Transform::SetSiblingIndex(int index) {
    Lifecycle::Reorder(*this, index);
}

void Transform::SetAsLastSibling() {
    SetSiblingIndex(std::numeric_limits<int>::max());
}

void Transform::SetAfter(const Transform& sibling) {
    if (sibling.parent != parent || &sibling == this) return;
    // Taking this one out first moves every later sibling one place down.
    const int index = sibling.SiblingIndex();
    // With A, B, C, D, putting A behind C (2) asks for 2, since C slides to 1. Putting D behind B
    // (1) asks for 2 as well, since B stays.
    SetSiblingIndex(SiblingIndex() < index ? index : index + 1);
}

bool Transform::IsChildOf(const Transform& other) const {
    for (const Transform* place = this; place; place = place->parent)
        if (place == &other) return true;
    return false;
}

void Transform::SetLocalPosition(Vector3 position) {
    localPosition = position;
    Changed();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    localRotation = rotation;
    Changed();
}

void Transform::SetLocalScale(Vector3 scale) {
    localScale = scale;
    Changed();
}

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    // World rotation is parent times local, so the parent's inverse comes in from the left.
    // Normalizing keeps rounding errors from piling up over many turns.
    SetLocalRotation((parent ? parent->Rotation().Inverse() * rotation : rotation).Normalized());
}

void Transform::SetPositionAndRotation(Vector3 position, Quaternion rotation) {
    // After the first setter the world place is unknown, so the second one's Changed returns at
    // once, unless a follower has read the place in between.
    SetRotation(rotation);
    SetPosition(position);
}

Quaternion Transform::Rotation() const {
    // Called for its side effect: it brings worldRotation up to date.
    LocalToWorld();
    return worldRotation;
}

Vector3 Transform::WorldScale() const {
    return parent ? Scale(parent->WorldScale(), localScale) : localScale;
}

void Transform::SetForward(Vector3 direction) {
    // The extra turn is in world axes, hence on the left of the present rotation.
    SetRotation(Quaternion::FromTo(Forward(), direction) * Rotation());
}
void Transform::SetRight(Vector3 direction) {
    SetRotation(Quaternion::FromTo(Right(), direction) * Rotation());
}
void Transform::SetUp(Vector3 direction) {
    SetRotation(Quaternion::FromTo(Up(), direction) * Rotation());
}

// Flattened, as are the other hot spots of a ride: calls for single products would cost more than the sums.
[[gnu::flatten]] const Matrix& Transform::LocalToWorld() const {
    if (worldKnown) return worldMatrix;
    const Matrix own{localRotation * Vector3(localScale.x, 0, 0), localRotation * Vector3(0, localScale.y, 0),
                     localRotation * Vector3(0, 0, localScale.z), localPosition};
    if (parent) {
        // This call also refreshes the parent's worldRotation, which is read directly below. Axes
        // go through Direction, as the parent's origin must shift the origin alone.
        const Matrix& above = parent->LocalToWorld();
        worldMatrix = {above.Direction(own.axisX), above.Direction(own.axisY), above.Direction(own.axisZ),
                       above.Point(own.origin)};
        worldRotation = parent->worldRotation * localRotation;
    } else {
        worldMatrix = own;
        worldRotation = localRotation;
    }
    worldKnown = true;
    return worldMatrix;
}

// Solves offset = x·axisX + y·axisY + z·axisZ by cross products, which also holds for skewed axes.
// With axes of length 2 and an offset of (4, 0, 0), yz is (4, 0, 0) and the volume 8, so x is 16 /
// 8 = 2.
Vector3 Transform::ToLocal(Vector3 worldPoint) const {
    const Matrix& matrix = LocalToWorld();
    const Vector3 offset = worldPoint - matrix.origin;
    const Vector3 yz = Cross(matrix.axisY, matrix.axisZ);
    const float volume = Dot(matrix.axisX, yz);
    // An object scaled flat has no way back.
    if (volume == 0) return {};
    return Vector3(Dot(offset, yz), Dot(offset, Cross(matrix.axisZ, matrix.axisX)),
                   Dot(offset, Cross(matrix.axisX, matrix.axisY))) /
           volume;
}

void Transform::Move(Vector3 way, Axes axes) {
    // Own axes count without scale, so a way of length 1 is one world unit on a scaled object too.
    SetPosition(Position() + (axes == Axes::Own ? DirectionToWorld(way) : way));
}

void Transform::Turn(Vector3 eulerDegrees, Axes axes) {
    const Quaternion turn = Quaternion::Euler(eulerDegrees);
    if (axes == Axes::Own) {
        SetLocalRotation((localRotation * turn).Normalized());
    } else {
        SetRotation(turn * Rotation());
    }
}

void Transform::TurnAround(Vector3 worldPoint, Vector3 worldAxis, float degrees) {
    const Quaternion turn = Quaternion::AngleAxis(degrees, worldAxis);
    // Both arguments are worked out from the old place before either is set. Half a turn about the
    // up axis through (1, 0, 0) takes an object from (3, 0, 0) to (-1, 0, 0).
    SetPositionAndRotation(worldPoint + turn * (Position() - worldPoint), turn * Rotation());
}

void Transform::LookAt(Vector3 worldPoint, Vector3 up) {
    SetRotation(Quaternion::LookRotation(worldPoint - Position(), up));
}

Transform* Transform::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (Transform* child : children) {
        if (child->Name() != first) continue;
        if (slash == std::string_view::npos) return child;
        // A miss further down goes on to the next sibling, so several children may share a name.
        if (Transform* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

void Transform::Changed() {
    // Nobody below can know its place when this one doesn't.
    if (!worldKnown) return;
    worldKnown = false;
    ++changeCount;
    // The link is read after OnMoved returns, so a follower must not stop following in there: its
    // link would be null and the rest would hear nothing.
    for (TransformFollower* each = followers; each; each = each->next) each->OnMoved();
    for (Transform* child : children) child->Changed();
}

}  // namespace Engine
