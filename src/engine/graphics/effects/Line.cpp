/*
 * Turns points into a band that faces the viewer, and redraws it only when something has changed.
 * The setters clear isDrawn; OnLateFrame checks that, the object's place and the direction to the
 * viewer, and Draw widens and colours the points for AddRibbon.
 */
#include "engine/graphics/effects/Line.h"

#include "engine/graphics/effects/Ribbon.h"
#include "engine/scene/Transform.h"

namespace Engine {

DEFINE_TYPE(Line, BASES(Surface) FIELDS(points, inWorld, isClosed, startWidth, endWidth, startColor, endColor))

Line::Line() {
    SetCastsShadow(false);
}

void Line::SetPoints(std::vector<Vector3> value) {
    points = std::move(value);
    isDrawn = false;
}

void Line::SetPoint(std::size_t index, Vector3 point) {
    if (index >= points.size()) points.resize(index + 1);
    points[index] = point;
    isDrawn = false;
}

void Line::SetWidth(float start, float end) {
    startWidth = start;
    endWidth = end;
    isDrawn = false;
}

void Line::SetColor(Color start, Color end) {
    startColor = start;
    endColor = end;
    isDrawn = false;
}

void Line::OnEnable() {
    Surface::OnEnable();
    isDrawn = false;
}

void Line::OnLateFrame() {
    const Vector3 towards = TowardsViewer();
    // Points in the world don't move with the object, so its changes are left out.
    const std::uint32_t place = inWorld ? 0 : GetTransform().ChangeCount();
    if (isDrawn && place == seenPlace && towards == seenFrom) return;
    isDrawn = true;
    seenPlace = place;
    seenFrom = towards;
    Redraw();
}

void Line::Draw(std::vector<SurfaceVertex>& corners) const {
    std::vector<RibbonPoint> band;
    // A closed line repeats its first point at the end: 4 points become 5, with `along` at 0,
    // 0.25, 0.5, 0.75 and 1. Two points stay open.
    const std::size_t count = points.size() + (isClosed && points.size() > 2);
    for (std::size_t i = 0; i < count; ++i) {
        const Vector3 point = points[i % points.size()];
        const float along = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0;
        band.push_back({inWorld ? point : GetTransform().ToWorld(point), startWidth + (endWidth - startWidth) * along,
                        Lerp(startColor, endColor, along)});
    }
    AddRibbon(band, seenFrom, corners);
}

}  // namespace Engine
