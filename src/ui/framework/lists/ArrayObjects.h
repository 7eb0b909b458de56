#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Keeps as many copies of an object as are asked for.
class ArrayObjects final : public Component {
    DECLARE_TYPE(ArrayObjects)
public:
    /// Counts all children of the parent, and takes away the last ones first.
    void SetCount(int count);

private:
    Handle<Transform> _parent;
    Handle<SceneObject> _object;
};

}  // namespace Vrumble
