/*
 * Computes a rectangle's proportions and resizes it by width so that the height follows.
 */
#pragma once

#include "core/Vrumble.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble::UIExtensions {

/// Width by height.
inline float GetRatioAspect(const RectTransform& rect) {
    return rect.Width() / rect.Height();
}

// The ratio is read before the size changes: 200 by 100 has ratio 2, so a width of 300 gives 300
// by 150.
inline void SetWidth_RatioPreserved(RectTransform& rect, float newWidth) {
    rect.SetSize({newWidth, newWidth / GetRatioAspect(rect)});
}

}  // namespace Vrumble::UIExtensions
