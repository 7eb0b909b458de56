#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Engine {

class TransformFollower;

/// A rotation, scale and shift in one: `point` = x·axisX + y·axisY + z·axisZ + origin.
struct Matrix {
    Vector3 axisX{1, 0, 0};
    Vector3 axisY{0, 1, 0};
    Vector3 axisZ{0, 0, 1};
    Vector3 origin;

    constexpr Vector3 Direction(Vector3 v) const { return axisX * v.x + axisY * v.y + axisZ * v.z; }
    constexpr Vector3 Point(Vector3 p) const { return Direction(p) + origin; }
};

/// The place of a scene object and its position in the hierarchy. Every object has exactly one.
class Transform : public Component {
public:
    DECLARE_TYPE(Transform)

    Transform();

    Transform* Parent() const { return parent; }
    /// Null makes it a root of its scene. It becomes the last child.
    void SetParent(Transform* newParent, bool keepWorldPlace = true);
    /// The children in sibling order. Copy the list before a loop that may change it.
    const std::vector<Transform*>& Children() const { return children; }
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    /// Moves the object right behind a sibling.
    void SetAfter(const Transform& sibling);
    bool IsChildOf(const Transform& other) const;  ///< also at depth, and of itself

    Vector3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(Vector3 position);
    Quaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quaternion rotation);
    Vector3 LocalScale() const { return localScale; }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return LocalToWorld().origin; }
    void SetPosition(Vector3 position);
    Quaternion Rotation() const;
    void SetRotation(Quaternion rotation);
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);
    /// The product of all scales above; exact only where no turned parent is scaled unevenly.
    Vector3 WorldScale() const;

    Vector3 Forward() const { return Rotation() * Vector3::Forward(); }
    Vector3 Right() const { return Rotation() * Vector3::Right(); }
    Vector3 Up() const { return Rotation() * Vector3::Up(); }
    /// Turns by the shortest way so that the axis points there.
    void SetForward(Vector3 direction);
    void SetRight(Vector3 direction);
    void SetUp(Vector3 direction);

    const Matrix& LocalToWorld() const;
    /// A local point in the world, scale included.
    Vector3 ToWorld(Vector3 localPoint) const { return LocalToWorld().Point(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const;
    /// A local direction in the world, without scale.
    Vector3 DirectionToWorld(Vector3 localDirection) const { return Rotation() * localDirection; }
    Vector3 DirectionToLocal(Vector3 worldDirection) const { return Rotation().Inverse() * worldDirection; }

    enum class Axes : std::uint8_t { Own, World };
    void Move(Vector3 way, Axes axes = Axes::Own);
    void Turn(Vector3 eulerDegrees, Axes axes = Axes::Own);
    void TurnAround(Vector3 worldPoint, Vector3 worldAxis, float degrees);
    void LookAt(Vector3 worldPoint, Vector3 up = Vector3::Up());

    /// The child of that name, or at that path ("Body/Wheels"), or null.
    Transform* Find(std::string_view path) const;

    /// Grows when the world place changes after somebody has read it. Whoever follows an object compares this
    /// and reads the place when it differs. A TransformFollower needs no comparing.
    std::uint32_t ChangeCount() const { return changeCount; }

protected:
    /// A child came, left or took another place among its siblings. Templates hear it, too.
    virtual void OnChildrenChanged() {}
    /// Called when the object has moved to another parent, and its world place isn't restored yet.
    virtual void OnMovedToParent() {}

private:
    friend class Lifecycle;
    friend class TransformFollower;

    void Changed();

    Transform* parent = nullptr;
    std::vector<Transform*> children;
    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale{1, 1, 1};
    TransformFollower* followers = nullptr;  ///< the first of a list
    std::uint32_t changeCount = 0;

    mutable Matrix worldMatrix;
    mutable Quaternion worldRotation;
    mutable bool worldKnown = false;
};

}  // namespace Engine
