/*
 * Declares a ball collider that stores an unscaled centre and radius; the setters also call
 * ShapeChanged(), and the overrides hand both values on when a shape is made or placed.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class SphereCollider final : public Collider {
    DECLARE_TYPE(SphereCollider)
public:
    Vector3 Center() const { return center; }
    void SetCenter(Vector3 value);
    /// Scaled by the object's largest scale.
    float Radius() const { return radius; }
    void SetRadius(float value);

protected:
    Vector3 ShapeCenter() const override { return center; }
    std::shared_ptr<btCollisionShape> MakeShape(Vector3 scale, bool mayMove) const override;

private:
    Vector3 center;
    float radius = 0.5f;
};

}  // namespace Engine
