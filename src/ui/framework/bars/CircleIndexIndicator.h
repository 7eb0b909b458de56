#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Graphic;
}

namespace Vrumble {

/// Dots that say which page of several is shown.
class CircleIndexIndicator final : public Component {
    DECLARE_TYPE(CircleIndexIndicator)
public:
    /// Begins with the first page.
    void SetCount(int elementsCount);
    void SetCurrentIndex(int index);

private:
    Graphic& CircleAt(int index);
    void Mark(int index, bool isSelected);

    Handle<Graphic> firstCircle;  ///< the others are copies of it
    Color color = Color::White();
    Color selecColor = Color::White();
    float selectedWidth = 0;  ///< of the current page's dot, which is as wide as the others when this is 0

    std::vector<Handle<Graphic>> circles;
    int lastIndex = 0;
};

}  // namespace Vrumble
