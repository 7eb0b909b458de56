#pragma once

#include "core/Vrumble.h"
#include "engine/graphics/effects/Line.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Notes between which points a line runs, for the tools that build scenes.
class RendererAutoLiner final : public Component {
    DECLARE_TYPE(RendererAutoLiner)
public:
    int pointCount = 2;
    Handle<Line> lineRenderer;
    Handle<Transform> end;
};

}  // namespace Vrumble
