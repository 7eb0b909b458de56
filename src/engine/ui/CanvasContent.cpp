/*
 * Flattens the objects below an outermost canvas into one list in drawing order and finds the
 * items under a point. The constructor does all the work: Add() walks the tree, hands opacity,
 * clipping and press rules down, and puts graphics into sheets, which are then sorted by order and
 * joined. At() reads the finished list backwards. Places, clips and opacities are copied during
 * the walk, so later changes in the scene need a new CanvasContent.
 */
#include "engine/ui/CanvasContent.h"

#include <algorithm>
#include <limits>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Graphic.h"

namespace Engine {
namespace {

constexpr float Far = 1e9f;

/// Of a place that isn't scaled flat.
Matrix Inverse(const Matrix& matrix) {
    const Vector3 yz = Cross(matrix.axisY, matrix.axisZ);
    const float volume = Dot(matrix.axisX, yz);
    // Without volume the axes lie in one plane and there is no inverse, so a default matrix is
    // returned and the division avoided.
    if (volume == 0) return {};
    const Vector3 rowX = yz / volume;
    const Vector3 rowY = Cross(matrix.axisZ, matrix.axisX) / volume;
    const Vector3 rowZ = Cross(matrix.axisX, matrix.axisY) / volume;
    // The cross products are the rows of the inverse, while Matrix is filled axis by axis, so each
    // axis takes one component from all three rows.
    Matrix inverse{{rowX.x, rowY.x, rowZ.x}, {rowX.y, rowY.y, rowZ.y}, {rowX.z, rowY.z, rowZ.z}, {}};
    inverse.origin = -inverse.Direction(matrix.origin);
    return inverse;
}

constexpr Vector2 Flat(Vector3 v) {
    return {v.x, v.y};
}

Rect Intersection(Rect a, Rect b) {
    const Vector2 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)};
    const Vector2 max{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)};
    // Rectangles that don't meet give an empty one and no negative size: 0 to 10 and 20 to 30
    // yield 20 to 20.
    return Rect::Between(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
}

}  // namespace

/// What the objects above something say about it.
struct CanvasContent::Surroundings {
    Canvas* canvas;
    // An index and not a pointer, because sheets grows during the walk and may move its elements.
    std::size_t sheet;
    Rect clip;
    float alpha;
    bool blocksPresses;
};

CanvasContent::CanvasContent(Canvas& root) {
    if (root.Space() == CanvasSpace::World) toPlane = Inverse(root.GetTransform().LocalToWorld());
    sheets.push_back({root.Order(), {}});
    // The walk starts in sheet 0 with a clip so wide that it cuts nothing. Naming the root as its
    // own surroundings keeps it from opening a second sheet.
    Add(root.GetTransform(), {&root, 0, {{-Far, -Far}, {2 * Far, 2 * Far}}, 1, true});
    // Stable, so sheets of equal order keep the order of the tree. A nested canvas of order -1
    // lands behind a root of order 0.
    std::ranges::stable_sort(sheets, {}, &Sheet::order);
    items = std::move(sheets.front().items);
    for (std::size_t i = 1; i < sheets.size(); ++i)
        items.insert(items.end(), sheets[i].items.begin(), sheets[i].items.end());
    sheets.clear();
}

void CanvasContent::Add(Transform& transform, const Surroundings& above) {
    // An inactive object hides everything below it as well.
    if (!transform.Owner().IsActive()) return;
    Surroundings around = above;
    if (const RectTransform* rect = RectTransform::From(&transform)) {
        const RectTransform::Parts& parts = rect->parts;
        if (Canvas* canvas = parts.canvas) {
            if (!canvas->IsSeen()) return;
            around.alpha *= canvas->alpha;
            // A lingering canvas is still drawn but takes no presses. With &= nothing further down
            // can allow them again.
            around.blocksPresses &= canvas->IsActive();
            around.canvas = canvas;
            // A nested canvas without an order of its own stays in the sheet around it, among its
            // siblings.
            if (canvas->order && canvas != above.canvas) {
                around.sheet = sheets.size();
                sheets.push_back({*canvas->order, {}});
            }
        }
        if (parts.group) {
            around.alpha *= parts.group->Alpha();
            around.blocksPresses &= parts.group->BlocksPresses();
        }
        if (parts.graphic || parts.clip) {
            const Matrix& world = transform.LocalToWorld();
            const FlatPlace place{Flat(toPlane.Direction(world.axisX)), Flat(toPlane.Direction(world.axisY)),
                                  Flat(toPlane.Point(world.origin))};
            // What cuts off what is below shows whole itself.
            if (parts.graphic)
                sheets[around.sheet].items.push_back(
                    {parts.graphic, around.canvas, place, around.clip, around.alpha, around.blocksPresses});
            // Clips can only shrink on the way down, as each is cut with the one above.
            if (parts.clip) around.clip = Intersection(around.clip, place.Around(rect->GetRect()));
        }
    }
    // Each child gets the same surroundings by const reference and copies them, so siblings don't
    // affect one another.
    for (Transform* child : transform.Children()) Add(*child, around);
}

bool CanvasContent::Item::TakesPresses() const {
    return blocksPresses && graphic->TakesPresses();
}

bool CanvasContent::Item::TakesPressAt(Vector2 point) const {
    Vector2 local;
    // The clip is tested in the list's space, the rectangle and the hit in the graphic's own.
    // TryInverse must come before those two, as it fills local.
    return TakesPresses() && clip.Contains(point) && place.TryInverse(point, local) &&
           graphic->GetRectTransform().GetRect().Contains(local) && graphic->IsHitAt(local);
}

std::vector<const CanvasContent::Item*> CanvasContent::At(Vector2 point) const {
    std::vector<const Item*> hits;
    for (auto item = items.rbegin(); item != items.rend(); ++item)
        if (item->TakesPressAt(point)) hits.push_back(&*item);
    // The pointers lead into items and are good as long as this CanvasContent lives.
    return hits;
}

}  // namespace Engine
