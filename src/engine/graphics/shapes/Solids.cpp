/*
 * Turns the measures of each solid into flat faces for a MeshBuilder. Most solids start as an
 * outline in two dimensions, which Place lifts into rings of corners; AddWall joins two rings, and
 * AddCap closes an end. The order of the corners decides which way a face looks, so rings must run
 * the same way round, and `isReversed` turns them where needed. Bevelled solids add a detailed set
 * of faces and a plain set, while ForEachRoundness builds cylinders and lathes anew with fewer
 * sides. Measures that make no solid raise DataError.
 */
#include "engine/graphics/shapes/Solids.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/base/Error.h"
#include "engine/graphics/shapes/MeshBuilder.h"

namespace Engine {
namespace {

using Outline = std::vector<Vector2>;
using Ring = std::vector<Vector3>;

/// Twice the area, positive for an outline that runs from u towards v.
float SignedArea(const Outline& outline) {
    float area = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
        // Each side adds the cross product of its ends, and the last point joins the first. The
        // square (0,0), (1,0), (1,1), (0,1) gives 2, and the same points backwards give -2.
        area += a.x * b.y - a.y * b.x;
    }
    return area;
}

/// The outline with all its sides moved inwards.
Outline Inset(const Outline& outline, float distance) {
    // The normals below point to the left of each side, which is inwards only for a positive area;
    // the sign turns them for the other direction.
    const float side = SignedArea(outline) > 0 ? distance : -distance;
    Outline result;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector2 p = outline[i];
        const Vector2 in = (p - outline[(i + outline.size() - 1) % outline.size()]).Normalized();
        const Vector2 out = (outline[(i + 1) % outline.size()] - p).Normalized();
        const Vector2 inNormal(-in.y, in.x), outNormal(-out.y, out.x);
        // Where the two moved sides meet; a needle's point would fly off.
        const Vector2 middle = inNormal + outNormal;
        // At a right angle the dot product is 1 and the point moves by the distance along both
        // normals; on a straight line it is 2, and so is the length of `middle`. The lower bound
        // of 0.3 keeps any point within about 2.6 distances. Each point gives one point in the
        // same order, as AddWall needs.
        result.push_back(p + middle * (side / std::max(Dot(middle, outNormal), 0.3f)));
    }
    return result;
}

// For axis x, u becomes z and v becomes y: the point (2, 3) at 5 stands at (5, 3, 2). Axis y puts
// u on x and v on z, axis z puts them on x and y.
Vector3 Place(SolidAxis axis, Vector2 p, float along) {
    switch (axis) {
        case SolidAxis::x:
            return {along, p.y, p.x};
        case SolidAxis::y:
            return {p.x, along, p.y};
        case SolidAxis::z:
            break;
    }
    return {p.x, p.y, along};
}

/// Joins two rings of corners by a face for each side.
template <class PaintOfSide>
void AddWall(MeshBuilder& mesh, const Ring& start, const Ring& end, bool isReversed, SeenIn seenIn, PaintOfSide paint) {
    // Side i lies between corners i and i + 1. Both rings need the same number of corners, matched
    // by index, as only the first one's size is looked at.
    for (std::size_t i = 0; i < start.size(); ++i) {
        const std::size_t next = (i + 1) % start.size();
        Ring corners{start[i], start[next], end[next], end[i]};
        if (isReversed) std::ranges::reverse(corners);
        mesh.AddFace(corners, paint(i), seenIn);
    }
}

void AddCap(MeshBuilder& mesh, Ring ring, bool isReversed, const SolidPaint& paint, SeenIn seenIn) {
    if (isReversed) std::ranges::reverse(ring);
    mesh.AddFace(ring, paint, seenIn);
}

Outline Polygon(int sides, float radius, std::optional<float> firstAngle) {
    if (sides < 3) throw DataError("a round solid needs 3 sides at least");
    Outline result;
    const float step = 2 * std::numbers::pi_v<float> / static_cast<float>(sides);
    // An angle that is given is in degrees and places the first corner. Otherwise the corners
    // start half a step on, so that a side, not a corner, faces along u: four sides have their
    // corners at 45, 135, 225 and 315 degrees and stand square to the axes. The radius reaches to
    // the corners.
    const float first = firstAngle ? *firstAngle * std::numbers::pi_v<float> / 180 : step / 2;
    for (int i = 0; i < sides; ++i) {
        const float angle = first + step * static_cast<float>(i);
        result.emplace_back(radius * std::cos(angle), radius * std::sin(angle));
    }
    return result;
}

/// Builds a round solid as it is, and with fewer sides for its stand-ins. The one that throws the shadow fits inside:
/// corners that stick out would darken the solid itself.
template <class Build>
void ForEachRoundness(MeshBuilder& mesh, int sides, float radius, Build build) {
    constexpr int PlainSides = 5;
    if (sides <= PlainSides) return build(sides, radius);
    mesh.LimitTo(SeenIn::Full);
    build(sides, radius);
    mesh.LimitTo(SeenIn::PlainPicture);
    build(PlainSides, radius);
    mesh.LimitTo(SeenIn::Shadow);
    // The cosine gives the distance to the middle of a side of the full solid: with 8 sides and a
    // radius of 1, the five corners stand at 0.92.
    build(PlainSides, radius * std::cos(std::numbers::pi_v<float> / static_cast<float>(sides)));
    // Without this all later solids would only throw shadows. It doesn't bring back an earlier
    // limit, so calls can't nest.
    mesh.LimitTo(SeenIn::Always);
}

}  // namespace

void PrismSolid::Build(MeshBuilder& mesh) const {
    if (outline.size() < 3) throw DataError("an outline needs 3 points at least");
    const float startWidth = startBevel.value_or(bevel), endWidth = endBevel.value_or(bevel);
    // The solid may run towards smaller values. A bevel of 0.1 puts the edges at 0.1 and 1.9,
    // whether it goes from 0 to 2 or from 2 to 0.
    const float forwards = to >= from ? 1 : -1;

    Outline startOutline, endOutline;
    for (const Vector2 p : outline) {
        startOutline.push_back(pivot + Scale(p - pivot, startScale) + startShift);
        endOutline.push_back(pivot + Scale(p - pivot, endScale) + endShift);
    }
    const auto ring = [&](const Outline& points, float along, float lean) {
        Ring result;
        // The tilt counts inwards at both ends, since `lean` has opposite signs there. From 0 to
        // 4, a point whose product with the tilt is 0.5 has its ends at 0.5 and 3.5.
        for (const Vector2 p : points) result.push_back(Place(axis, p, along + lean * Dot(tilt, p - tiltFrom)));
        return result;
    };
    const Ring start = ring(startOutline, from, forwards), end = ring(endOutline, to, -forwards);
    const Ring startEdge = startWidth > 0 ? ring(startOutline, from + forwards * startWidth, forwards) : start;
    const Ring endEdge = endWidth > 0 ? ring(endOutline, to - forwards * endWidth, -forwards) : end;

    // Outlines may run either way round. With axis x and y, u, v and the axis form a mirrored system.
    const bool isReversed = (SignedArea(outline) > 0) == (axis != SolidAxis::z) ? forwards > 0 : forwards < 0;

    const auto side = [&](std::size_t i) { return color.At(i); };
    const SolidPaint first = color.At(0);
    if (startWidth > 0 || endWidth > 0) {
        AddWall(mesh, startEdge, endEdge, isReversed, SeenIn::Full, side);
        AddWall(mesh, start, end, isReversed, SeenIn::Plain, side);
    } else {
        AddWall(mesh, start, end, isReversed, SeenIn::Always, side);
    }
    const auto addEnd = [&](const Ring& plain, const Ring& edge, const Outline& points, float along, float lean,
                            float width, const SolidPaint& paint, const SolidPaint& ownTrim, bool isStart) {
        const SolidPaint cap = paint.Or(first);
        if (width <= 0) {
            // The ends look in opposite directions, so the same order of corners needs turning at
            // just one of them.
            AddCap(mesh, plain, isStart != isReversed, cap, SeenIn::Always);
            return;
        }
        // The bevel goes as far inwards as it goes along the axis, a slope of 45 degrees on
        // straight walls.
        const Ring inner = ring(Inset(points, width), along, lean);
        const auto trimOf = [&](std::size_t i) {
            const SolidPaint own = color.At(i);
            // A side that is left out has no bevel either. Otherwise the trim of this end wins,
            // then the common trim, then the side's own colour made lighter.
            return own.kind == SolidPaint::Kind::Missing ? own : ownTrim.Or(trim).Or(own.Light());
        };
        // `isReversed` holds for rings given from start to end, and at the start the inner ring
        // comes before the edge.
        if (isStart) {
            AddWall(mesh, inner, edge, isReversed, SeenIn::Full, trimOf);
        } else {
            AddWall(mesh, edge, inner, isReversed, SeenIn::Full, trimOf);
        }
        AddCap(mesh, inner, isStart != isReversed, cap, SeenIn::Full);
        AddCap(mesh, plain, isStart != isReversed, cap, SeenIn::Plain);
    };
    addEnd(start, startEdge, startOutline, from, forwards, startWidth, startColor, startTrim, true);
    addEnd(end, endEdge, endOutline, to, -forwards, endWidth, endColor, endTrim, false);
}

void BoxSolid::Build(MeshBuilder& mesh) const {
    const float x = size.x / 2, z = size.z / 2, cut = cornerCut;
    // Clockwise from above, from the front's right corner on.
    const Outline base = cut > 0 ? Outline{{x - cut, z},   {x, z - cut},   {x, -z + cut}, {x - cut, -z},
                                           {-x + cut, -z}, {-x, -z + cut}, {-x, z - cut}, {-x + cut, z}}
                                 : Outline{{x, z}, {x, -z}, {-x, -z}, {-x, z}};
    const SolidPaint sides[] = {right.Or(color), back.Or(color), left.Or(color), front.Or(color)};
    const auto side = [&](std::size_t i) {
        if (cut <= 0) return sides[i];
        // With cut corners the even sides are the cuts and the odd ones the real sides: 1, 3, 5
        // and 7 become right, back, left and front.
        return i % 2 == 0 ? cornerColor.Or(color) : sides[i / 2];
    };
    const auto ring = [&](const Outline& points, float height) {
        Ring result;
        for (const Vector2 p : points) result.push_back(Place(SolidAxis::y, p, height));
        return result;
    };
    Outline upper;
    // Only the upper outline is scaled and shifted, so the walls may lean while the foot stays.
    for (const Vector2 p : base) upper.push_back(Scale(p, topScale) + topShift);

    const Ring foot = ring(base, 0), head = ring(upper, size.y);
    AddCap(mesh, foot, true, bottom, SeenIn::Always);
    if (bevel <= 0) {
        AddWall(mesh, foot, head, false, SeenIn::Always, side);
        AddCap(mesh, head, false, top.Or(color), SeenIn::Always);
        return;
    }
    const Ring edge = ring(upper, size.y - bevel), inner = ring(Inset(upper, bevel), size.y);
    AddWall(mesh, foot, edge, false, SeenIn::Full, side);
    AddWall(mesh, edge, inner, false, SeenIn::Full, [&](std::size_t i) { return trim.Or(side(i).Light()); });
    AddCap(mesh, inner, false, top.Or(color), SeenIn::Full);
    AddWall(mesh, foot, head, false, SeenIn::Plain, side);
    AddCap(mesh, head, false, top.Or(color), SeenIn::Plain);
}

void BlockSolid::Build(MeshBuilder& mesh) const {
    const Vector3 half = size / 2;
    // Everything is convex around the middle, which tells which way round a face goes.
    const auto add = [&](std::vector<Vector3> corners, const SolidPaint& paint, SeenIn seenIn) {
        // Lets callers list corners in either direction, as long as they go round the face. It
        // works only because the block's middle is at zero.
        if (Dot(Cross(corners[1] - corners[0], corners[2] - corners[0]), corners[0]) < 0) std::ranges::reverse(corners);
        mesh.AddFace(corners, paint, seenIn);
    };
    // One of the three corners that a bevel makes of one: the one on the sides that `axis` points to.
    const auto corner = [&](std::array<float, 3> signs, int axis) {
        const auto along = [&](int i, float length) {
            // With halves of 1, a bevel of 0.1 and all signs positive, axis 0 gives (1, 0.9, 0.9)
            // and axis 1 gives (0.9, 1, 0.9).
            return signs[static_cast<std::size_t>(i)] * (i == axis ? length : length - bevel);
        };
        return Vector3(along(0, half.x), along(1, half.y), along(2, half.z));
    };
    const SolidPaint edge = trim.Or(color.Light());
    for (const std::size_t axis : {0u, 1u, 2u}) {
        // Going round the axes meets each pair once, which gives 12 edges from 3 axes, 2 sides and
        // 2 neighbours.
        const std::size_t next = (axis + 1) % 3, last = (axis + 2) % 3;
        const auto signs = [&](float a, float b, float c) {
            std::array<float, 3> result{};
            result[axis] = a;
            result[next] = b;
            result[last] = c;
            return result;
        };
        const int own = static_cast<int>(axis), other = static_cast<int>(next);
        for (const float side : {-1.f, 1.f}) {
            std::vector<Vector3> face, plain;
            // Neighbours in this list differ in one sign, so the corners go round the face and
            // don't cross it.
            for (const auto& [b, c] : {std::pair(-1.f, -1.f), {1.f, -1.f}, {1.f, 1.f}, {-1.f, 1.f}}) {
                face.push_back(corner(signs(side, b, c), own));
                plain.emplace_back(Scale(half, {signs(side, b, c)[0], signs(side, b, c)[1], signs(side, b, c)[2]}));
            }
            add(face, color, SeenIn::Full);
            add(plain, color, SeenIn::Plain);
            for (const float b : {-1.f, 1.f}) {
                // The first two corners lie on this axis's face, the other two on the neighbour's,
                // in an order that closes the strip.
                add({corner(signs(side, b, -1), own), corner(signs(side, b, 1), own), corner(signs(side, b, 1), other),
                     corner(signs(side, b, -1), other)},
                    edge, SeenIn::Full);
                // All three axes meet at each corner, so its triangle is added for the first axis
                // alone, or it would be there three times.
                if (axis == 0)
                    for (const float c : {-1.f, 1.f})
                        add({corner({side, b, c}, 0), corner({side, b, c}, 1), corner({side, b, c}, 2)}, edge,
                            SeenIn::Full);
            }
        }
    }
}

void CylinderSolid::Build(MeshBuilder& mesh) const {
    PrismSolid prism;
    prism.axis = axis;
    // An upright cylinder stands on zero; a lying one has its middle there.
    prism.from = axis == SolidAxis::y ? 0 : -length / 2;
    prism.to = prism.from + length;
    prism.color = color;
    prism.startColor = startColor;
    prism.endColor = endColor;
    prism.bevel = bevel;
    prism.startBevel = startBevel;
    prism.endBevel = endBevel;
    prism.trim = trim;
    prism.endScale = {taper, taper};
    ForEachRoundness(mesh, sides, radius, [&](int count, float reach) {
        // The same prism is used again, with only its outline changed. The limit then drops those
        // of its faces that aren't for the version being built.
        prism.outline = Polygon(count, reach, firstAngle);
        prism.Build(mesh);
    });
}

void LatheSolid::Build(MeshBuilder& mesh) const {
    if (rings.size() < 2) throw DataError("needs 2 rings at least");
    // The radius of 1 makes `reach` a factor for all rings, so the shadow's version shrinks each
    // of them alike.
    ForEachRoundness(mesh, sides, 1, [&](int count, float reach) {
        std::vector<std::vector<Vector3>> corners;
        for (const Ring& ring : rings) {
            auto& row = corners.emplace_back();
            for (const Vector2 p : Polygon(count, ring.radius * reach, {}))
                row.push_back(Place(SolidAxis::y, p, ring.height));
        }
        // Rings are expected from the bottom up, or the walls would look inwards. The polygon runs
        // against the direction of a box's base, hence the reversal. Three rings make two walls,
        // and the wall's number picks the row of paints.
        for (std::size_t i = 0; i + 1 < rings.size(); ++i)
            AddWall(mesh, corners[i], corners[i + 1], true, SeenIn::Always,
                    [&](std::size_t side) { return color.At(i, side); });
        AddCap(mesh, corners.front(), false, bottom, SeenIn::Always);
        // Falls back on the first paint of the uppermost wall, which is number 1 for three rings.
        AddCap(mesh, corners.back(), true, top.Or(color.At(rings.size() - 2, 0)), SeenIn::Always);
    });
}

void BarSolid::Build(MeshBuilder& mesh) const {
    const Vector3 forward = (to - from).Normalized();
    Vector3 side = Cross(Vector3::Up(), forward).Normalized();
    // An upright bar is parallel to Up, which leaves no cross product to take a side from.
    if (side == Vector3::Zero()) side = Vector3::Right();
    // Half the thickness each way from the line between the ends, so the bar is square and the
    // line runs through its middle.
    const Vector3 x = side * (thickness / 2), y = Cross(forward, side) * (thickness / 2);
    const auto ring = [&](Vector3 p) { return std::vector<Vector3>{p + x + y, p - x + y, p - x - y, p + x - y}; };
    const auto start = ring(from), end = ring(to);
    AddWall(mesh, start, end, false, SeenIn::Always, [&](std::size_t) { return color; });
    AddCap(mesh, start, true, startColor, SeenIn::Always);
    AddCap(mesh, end, false, endColor, SeenIn::Always);
}

void WheelSolid::Build(MeshBuilder& mesh) const {
    PrismSolid tyre;
    tyre.axis = SolidAxis::x;
    tyre.from = -width / 2;
    tyre.to = width / 2;
    tyre.outline = Polygon(sides, radius, {});
    tyre.color = Paints(color);
    // The start is at negative x, so `side` and the hub are on the positive one.
    tyre.startColor = back;
    tyre.endColor = side;
    tyre.Build(mesh);

    constexpr float InFront = 0.015f;
    Ring corners;
    for (const Vector2 p : Polygon(sides, radius * hubSize, {}))
        corners.push_back(Place(SolidAxis::x, p, width / 2 + InFront));
    // Leaves out the shadow, which the tyre throws already.
    AddCap(mesh, corners, true, hub, SeenIn::FullAndPlain);
}

void PaneSolid::Build(MeshBuilder& mesh) const {
    const float x = width / 2;
    const auto rectangle = [&](float inset, float z) {
        const float left = x - inset, top = height - inset;
        return std::vector<Vector3>{{left, inset, z}, {left, top, z}, {-left, top, z}, {-left, inset, z}};
    };
    const auto pane = rectangle(border, depth);
    // The frame slopes from the full size at z 0 to the glass at `depth`. With a width of 2, a
    // height of 3 and a border of 0.2, the glass goes from -0.8 to 0.8 and from 0.2 to 2.8. There
    // is no back.
    AddWall(mesh, rectangle(0, 0), pane, false, SeenIn::FullAndPlain, [&](std::size_t) { return frame; });
    mesh.AddFace(pane, glass, SeenIn::FullAndPlain);
}

void AwningSolid::Build(MeshBuilder& mesh) const {
    if (stripes < 1) throw DataError("an awning needs 1 stripe at least");
    const float step = width / static_cast<float>(stripes);
    const auto atWall = [](float x) { return Vector3(x, 0, 0); };
    const auto atEdge = [&](float x) { return Vector3(x, -drop, depth); };
    const Vector3 down(0, -lip, 0);
    for (int i = 0; i < stripes; ++i) {
        // Stripes go from positive x to negative: three on a width of 3 start at 1.5, 0.5 and
        // -0.5.
        const float left = width / 2 - step * static_cast<float>(i), right = left - step;
        const SolidPaint paint = color.At(static_cast<std::size_t>(i));
        mesh.AddFace({atEdge(left), atWall(left), atWall(right), atEdge(right)}, paint);
        // The lip hangs straight down from the outer edge of its stripe and takes the stripe's
        // colour, a little darker.
        mesh.AddFace({atEdge(left) + down, atEdge(left), atEdge(right), atEdge(right) + down}, paint.Shaded());
    }
    const SolidPaint side = color.At(0).Shaded();
    const float left = width / 2;
    mesh.AddFace({atWall(left), atEdge(left), atEdge(left) + down}, side);
    // The last two corners are swapped against the other end, as this triangle looks the opposite
    // way.
    mesh.AddFace({atWall(-left), atEdge(-left) + down, atEdge(-left)}, side);
}

void FaceSolid::Build(MeshBuilder& mesh) const {
    if (points.size() < 3) throw DataError("a face needs 3 points at least");
    // The points go on in the order given, which decides the side that the face looks to. It
    // throws no shadow.
    mesh.AddFace(points, color, SeenIn::FullAndPlain);
}

}  // namespace Engine
