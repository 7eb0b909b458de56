#pragma once

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// How a point is drawn for designers.
enum class PointDrawType { Wire, Solid };
ENUM_NAMES(PointDrawType, Wire, Solid)

struct DrawablePoint {
    REFLECT_RECORD(DrawablePoint, FIELDS(point, drawSize, scaleFactor, drawColor, drawType))

    Vector3 point;
    float drawSize = 0.5f;  ///< m
    float scaleFactor = 1;
    Color drawColor = Color::White();
    PointDrawType drawType = PointDrawType::Wire;
};

/// Notes for designers of how a thing may turn. A ride doesn't show them.
class RotatePreviewer final : public Component {
    DECLARE_TYPE(RotatePreviewer)
private:
    DrawablePoint point1;
    DrawablePoint point2;
    DrawablePoint target;
    float maxRadiance = 10;
    float maxAngleSpeed = 10;
    float rotationFromForward = 0;  ///< degrees
};

}  // namespace Vrumble
