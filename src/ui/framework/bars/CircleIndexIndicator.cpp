#include "ui/framework/bars/CircleIndexIndicator.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"

namespace Vrumble {

DEFINE_TYPE(CircleIndexIndicator, BASES(Component) FIELDS(firstCircle, color, selecColor))

Graphic& CircleIndexIndicator::CircleAt(int index) {
    if (circles.empty()) circles.push_back(firstCircle);
    while (index >= int(circles.size()))
        circles.push_back(Instantiate(*firstCircle.Get(), firstCircle->GetTransform().Parent()));
    return *circles[index].Get();
}

void CircleIndexIndicator::SetCount(int elementsCount) {
    const int known = std::max(elementsCount, int(circles.size()));
    for (int i = 0; i < known; ++i) {
        CircleAt(i).Owner().SetActive(i < elementsCount);
        Paint(i, color);
    }
    lastIndex = 0;
    SetCurrentIndex(0);
}

void CircleIndexIndicator::SetCurrentIndex(int index) {
    Paint(lastIndex, color);
    Paint(index, selecColor);
    lastIndex = index;
}

void CircleIndexIndicator::Paint(int index, Color value) {
    if (index >= 0 && index < int(circles.size())) circles[index]->SetColor(value);
}

}  // namespace Vrumble
