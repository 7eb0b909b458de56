#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The line between two points.
struct Vector3Pair {
    Vector3 start;
    Vector3 end;

    Vector3 StartPoint() const { return start; }
    Vector3 EndPoint() const { return end; }
};

/// The line between two objects, wherever they are now.
struct TwiceTransform {
    REFLECT_RECORD(TwiceTransform, FIELDS(start, end))

    Handle<Transform> start;
    Handle<Transform> end;

    Vector3 StartPoint() const { return start->Position(); }
    Vector3 EndPoint() const { return end->Position(); }
    void SetStartPoint(Vector3 value) const { start->SetPosition(value); }
    void SetEndPoint(Vector3 value) const { end->SetPosition(value); }
};

/// Measures anything that has a `StartPoint` and an `EndPoint`.
namespace VehicleSystem::Line {

Vector3 GetExtent(const auto& line) {
    return line.EndPoint() - line.StartPoint();
}
float GetSqrLength(const auto& line) {
    return GetExtent(line).SquaredLength();
}
float GetLength(const auto& line) {
    return GetExtent(line).Length();
}

}  // namespace VehicleSystem::Line

}  // namespace Vrumble
