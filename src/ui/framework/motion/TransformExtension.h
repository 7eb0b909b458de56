#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble::TransformExtension {

/// Sets the chosen parts of the first child's local position to 0.
inline void ResetChildToLocal(const Transform& transform, bool resetX, bool resetY, bool resetZ) {
    if (transform.Children().empty()) return;
    Transform& child = *transform.Children().front();
    const Vector3 place = child.LocalPosition();
    child.SetLocalPosition({resetX ? 0 : place.x, resetY ? 0 : place.y, resetZ ? 0 : place.z});
}

/// Stretches the rectangle over its parent.
inline void FillContainer(RectTransform& rectTransform) {
    rectTransform.Fill();
}

}  // namespace Vrumble::TransformExtension
