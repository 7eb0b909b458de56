#pragma once

#include "engine/graphics/Surface.h"

namespace Engine {

/// A band through given points, turned to the camera: aims, ropes, rays, borders.
class Line final : public Surface {
    DECLARE_TYPE(Line)
public:
    Line();

    const std::vector<Vector3>& Points() const { return points; }
    void SetPoints(std::vector<Vector3> value);
    /// Makes room for the point.
    void SetPoint(std::size_t index, Vector3 point);

    void SetWidth(float metres) { SetWidth(metres, metres); }
    void SetWidth(float start, float end);
    void SetColor(Color color) { SetColor(color, color); }
    void SetColor(Color start, Color end);

protected:
    void OnEnable() override;
    void OnLateFrame() override;
    void Draw(std::vector<SurfaceVertex>& corners) const override;

private:
    std::vector<Vector3> points;
    bool inWorld = false;  ///< the points are places of the world, wherever the object is
    bool isClosed = false;
    float startWidth = 0.1f;  ///< metres
    float endWidth = 0.1f;
    Color startColor = Color::White();
    Color endColor = Color::White();

    bool isDrawn = false;  ///< as it is now, seen from `seenFrom`
    std::uint32_t seenPlace = 0;
    Vector3 seenFrom;
};

}  // namespace Engine
