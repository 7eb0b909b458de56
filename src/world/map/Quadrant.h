#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

enum class QType { None, North, East, South, West };
ENUM_NAMES(QType, None, North, East, South, West)

/// Which way something points, when it points along the grid at all.
struct Quadrant {
    static constexpr int kDegreeInQuadrant = 90;
    static constexpr int kFullCircle = 360;
    static constexpr int kMaxQuadrantValue = 4;

    QType type = QType::None;

    /// `None` when the angle is further than `deviance` from all four directions. Both in degrees.
    static Quadrant FromEulerAngle(float angle, float deviance);
    /// The angle in degrees; -90 for `None`.
    static constexpr int Quadrant2Angle(QType type) { return int(type) * kDegreeInQuadrant - kDegreeInQuadrant; }

    bool IsActualQuadrant() const { return type != QType::None; }
    bool operator==(const Quadrant&) const = default;
    std::string ToString() const;
};

}  // namespace Vrumble
