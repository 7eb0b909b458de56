#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// What the toolkit's components have in common: their object has a rectangle.
class UiPart : public Component {
    DECLARE_TYPE(UiPart)
public:
    /// Raises InvalidOperationError when the object's transform is a plain one.
    RectTransform& GetRectTransform() const;

protected:
    UiPart() = default;
};

}  // namespace Engine
