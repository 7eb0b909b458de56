#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

/// A cylinder with round ends.
class CapsuleCollider final : public Collider {
    DECLARE_TYPE(CapsuleCollider)
public:
    enum class Axis : std::uint8_t { X, Y, Z };

    Vector3 Center() const { return center; }
    void SetCenter(Vector3 value);
    float Radius() const { return radius; }
    void SetRadius(float value);
    /// The height from end to end, the round ones included.
    float Height() const { return height; }
    void SetHeight(float value);
    Axis Direction() const { return direction; }
    void SetDirection(Axis value);

protected:
    Vector3 ShapeCenter() const override { return center; }
    std::shared_ptr<btCollisionShape> MakeShape(Vector3 scale, bool mayMove) const override;

private:
    Vector3 center;
    float radius = 0.5f;
    float height = 2;
    Axis direction = Axis::Y;
};
ENUM_NAMES(CapsuleCollider::Axis, X, Y, Z)

}  // namespace Engine
