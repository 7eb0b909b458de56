/*
 * A box described by its middle and its size, handed to the solver through MakeShape. Both setters
 * must end in ShapeChanged, or the old shape stays in use.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider final : public Collider {
    DECLARE_TYPE(BoxCollider)
public:
    Vector3 Center() const { return center; }
    void SetCenter(Vector3 value);
    Vector3 Size() const { return size; }
    void SetSize(Vector3 value);

protected:
    Vector3 ShapeCenter() const override { return center; }
    std::shared_ptr<btCollisionShape> MakeShape(Vector3 scale, bool mayMove) const override;

private:
    Vector3 center;
    Vector3 size{1, 1, 1};
};

}  // namespace Engine
