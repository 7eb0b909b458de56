#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/math/Color.h"
#include "engine/ui/layout/Padding.h"

namespace Engine {

enum class PanelSide { None, Top, Bottom, Left, Right };
ENUM_NAMES(PanelSide, None, Top, Bottom, Left, Right)

/// One box with round corners. Lengths are units.
struct PanelLayer {
    DECLARE_RECORD(PanelLayer)

    Color top = Color::White();     ///< the colour changes evenly from the upper edge
    Color bottom = Color::White();  ///< to the lower one
    bool isTinted = false;          ///< multiplied with the colour of the panel that wears the style
    Padding inset;                  ///< from the panel's edges inwards; negative numbers reach beyond them
    Vector2 shift;
    float radius = 0;                    ///< at most what makes the short side round
    PanelSide square = PanelSide::None;  ///< the corners at this side aren't round
    float line = 0;                      ///< thickness of an outline; 0 fills the box
    float soft = 0;                      ///< the edge fades over this distance, as a shadow's does
    float sinks = 0;                     ///< moves down this far when the panel is pressed
};

/// How panels look: boxes on top of each other, the lowest first. A plate is a shadow, a lip, a face and a fine line.
class PanelStyle final : public Asset {
    DECLARE_TYPE(PanelStyle)
public:
    std::vector<PanelLayer> layers;
};

}  // namespace Engine
