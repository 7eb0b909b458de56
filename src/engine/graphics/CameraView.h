#pragma once

#include <array>
#include <cstdint>

#include "engine/math/Bounds.h"

namespace Engine {

struct Matrix;

/// How a camera sees the world at one moment.
struct CameraView {
    Vector3 position;
    Vector3 right{1, 0, 0};
    Vector3 up{0, 1, 0};
    Vector3 forward{0, 0, 1};
    bool isOrthographic = false;
    float halfHeight = 1;  ///< of the picture in metres; with perspective, at a distance of 1 m
    float aspect = 1;      ///< width of the picture by its height
    float nearest = 0.3f;  ///< metres along `forward`
    float farthest = 1000;
    std::uint32_t layers = ~0u;  ///< a bit for each that is seen

    /// x and y from 0 to 1 within the picture, from its lower left corner; z in metres along `forward`.
    Vector3 ToViewport(Vector3 worldPoint) const;
    Vector3 ToWorld(Vector3 viewportPoint) const;

    /// Column by column, for points of the world, with depths from -1 to 1.
    std::array<float, 16> Projection() const;
};

/// The space that a view shows. Answers come from the processor alone, so they are the same with and without a picture.
class Frustum {
public:
    explicit Frustum(const CameraView& view);

    /// The edges belong to it.
    bool Contains(Vector3 point) const;

    enum class Overlap : std::uint8_t { None, Partly, Whole };
    Overlap With(Vector3 center, float radius) const;
    /// Whether a box, given in the space of `place`, may reach into it. Exact but for boxes beyond a corner.
    bool Touches(const Matrix& place, const Bounds& box) const;

private:
    struct Plane {
        Vector3 inwards;
        float offset = 0;
        float Distance(Vector3 point) const { return Dot(inwards, point) + offset; }
    };
    std::array<Plane, 6> planes;
};

}  // namespace Engine
