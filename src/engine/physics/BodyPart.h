#pragma once

#include "engine/scene/Component.h"

namespace Engine {

class Body;

/// What belongs to the nearest body above it, or to none: colliders and wheels.
class BodyPart : public Component {
    DECLARE_TYPE(BodyPart)
public:
    /// Null for a part that stands on its own.
    Body* GetBody() const;

protected:
    BodyPart() = default;

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;

    /// The body has changed; also comes when the part itself becomes active, and not when it stops being so.
    virtual void OnBodyChanged() {}

    Body* body = nullptr;  ///< only while active

private:
    friend class Body;

    void FindBody();
};

}  // namespace Engine
