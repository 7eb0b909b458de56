/*
 * Keeps a row of dots in which the current one stands out by its colour and, if wanted, its width.
 * `SetCount` copies the first dot until there are enough and hides surplus ones, so that a larger
 * count can use them again later. `lastIndex` remembers which dot `SetCurrentIndex` has to unmark.
 */
#include "ui/framework/bars/CircleIndexIndicator.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(CircleIndexIndicator, BASES(Component) FIELDS(firstCircle, color, selecColor, selectedWidth))

Graphic& CircleIndexIndicator::CircleAt(int index) {
    if (circles.empty()) circles.push_back(firstCircle);
    while (index >= int(circles.size()))
        circles.push_back(Instantiate(*firstCircle, firstCircle->GetTransform().Parent()));
    return *circles[index];
}

void CircleIndexIndicator::SetCount(int elementsCount) {
    // Includes dots from an earlier count: after 5 dots, a count of 3 switches off dots 3 and 4.
    const int known = std::max(elementsCount, int(circles.size()));
    for (int i = 0; i < known; ++i) {
        CircleAt(i).Owner().SetActive(i < elementsCount);
        Mark(i, false);
    }
    lastIndex = 0;
    SetCurrentIndex(0);
}

void CircleIndexIndicator::SetCurrentIndex(int index) {
    // Unmarking comes first, so that choosing the same index twice leaves its dot marked.
    Mark(lastIndex, false);
    Mark(index, true);
    lastIndex = index;
}

void CircleIndexIndicator::Mark(int index, bool isSelected) {
    // With a count of 0 there may be no dot at all, and index 0 is then passed over.
    if (index < 0 || index >= int(circles.size())) return;
    circles[index]->SetColor(isSelected ? selecColor : color);
    RectTransform& rect = circles[index]->GetRectTransform();
    if (selectedWidth > 0) rect.SetWidth(isSelected ? selectedWidth : rect.Height());
}

}  // namespace Vrumble
