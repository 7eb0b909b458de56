#pragma once

#include <memory>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/math/Bounds.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/BodyPart.h"
#include "engine/scene/Handle.h"
#include "engine/scene/TransformFollower.h"

class btCollisionShape;

namespace Engine {

struct PhysicsSolid;

/// A shape that others run into, or enter when it is a trigger. It moves with its body; without one it stands where
/// its object is put. Its object's layer tells whom it meets.
class Collider : public BodyPart, private TransformFollower {
    DECLARE_TYPE(Collider)
public:
    ~Collider() override;

    bool IsTrigger() const { return isTrigger; }
    void SetTrigger(bool value);

    /// The box around it, along the world's axes.
    Bounds GetBounds() const;

    /// The two pass through each other from now on, or meet again.
    void Ignore(Collider& other, bool ignore = true);
    bool Ignores(const Collider& other) const;

protected:
    Collider();

    void OnEnable() override;
    void OnDisable() override;
    void OnBodyChanged() override;

    /// The middle of the shape, in the object's own space.
    virtual Vector3 ShapeCenter() const = 0;
    /// The shape around its middle. `mayMove` rules out shapes that only stand still.
    virtual std::shared_ptr<btCollisionShape> MakeShape(Vector3 scale, bool mayMove) const = 0;
    /// Subclasses call it when what MakeShape reads has changed.
    void ShapeChanged();

private:
    friend class PhysicsWorld;
    friend class BodyShape;
    friend class ContactNotices;

    void OnMoved() override;

    bool isTrigger = false;

    std::shared_ptr<btCollisionShape> shape;  ///< null when it has to be made anew
    Vector3 shapeScale;                       ///< it was made for
    bool shapeMayMove = false;
    Vector3 placeOnBody;  ///< of the shape's middle, from the body's object
    Quaternion turnOnBody;
    PhysicsSolid* solid = nullptr;  ///< its own, when it isn't a part of its body's
    std::uint32_t serial = 0;       ///< new at each activation
    bool hasMoved = false;          ///< noted by the world
    bool isUnsettled = false;       ///< noted by the world
    std::vector<Handle<Collider>> ignored;
    Disposable layerChange;
};

}  // namespace Engine
