/*
 * Collects flat faces and turns them into one indexed mesh. BeginSolid chooses the part and the
 * placement; AddFace moves a face through that placement and those of the groups around it, cuts
 * it into triangles and adds their indices to the part, once for each detail that shows it. Build
 * then strings the index lists together and hands all over. The vertices are shared by all parts
 * and details, and AddFace writes to the current part, so BeginSolid has to come first.
 */
#include "engine/graphics/shapes/MeshBuilder.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

#include "engine/base/Error.h"

namespace Engine {
namespace {

/// Points outwards for corners that go clockwise as seen from outside; its length is twice the polygon's area.
Vector3 AreaVector(const std::vector<Vector3>& corners) {
    Vector3 sum;
    // A fan from the first corner. Where the polygon is hollow, triangles turned the other way
    // count against the sum, so it holds for those too.
    for (std::size_t i = 1; i + 1 < corners.size(); ++i)
        sum += Cross(corners[i] - corners[0], corners[i + 1] - corners[0]);
    return sum;
}

/// Faces that taper to a point have corners that coincide.
std::vector<Vector3> WithoutRepeats(const std::vector<Vector3>& corners) {
    // Only neighbours are compared, and the last with the first, since the outline closes there.
    // The limit is a squared distance: corners within 0.0001 of each other are one.
    std::vector<Vector3> result;
    for (const Vector3 corner : corners)
        if (result.empty() || SquaredDistance(result.back(), corner) > 1e-8f) result.push_back(corner);
    while (result.size() > 1 && SquaredDistance(result.front(), result.back()) <= 1e-8f) result.pop_back();
    return result;
}

Bounds BoundsOf(const std::vector<Mesh::Vertex>& vertices, const std::vector<std::uint16_t>& indices) {
    constexpr float Far = std::numeric_limits<float>::max();
    Vector3 min(Far, Far, Far), max = -min;
    // Goes by the indices because the vertices belong to all parts. Without any, the limits would
    // stay inside out, so the result is then an empty Bounds.
    for (const std::uint16_t index : indices) {
        const Vector3 p = vertices[index].position;
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
    }
    return indices.empty() ? Bounds() : Bounds::Between(min, max);
}

}  // namespace

// Cuts off one ear after another, a corner whose triangle holds no other corner, until three are
// left. Five corners give three triangles, nine indices into `corners`. It needs at least three
// corners; fewer come back as they are.
std::vector<std::uint16_t> Triangulate(const std::vector<Vector3>& corners, Vector3 normal) {
    std::vector<std::uint16_t> left(corners.size());
    std::iota(left.begin(), left.end(), std::uint16_t{0});
    // Above 0 where the three go round the way that `normal` stands for, below 0 the other way,
    // and 0 in a row.
    const auto turnsOutwards = [&](std::uint16_t a, std::uint16_t b, std::uint16_t c) {
        return Dot(Cross(corners[b] - corners[a], corners[c] - corners[a]), normal);
    };
    const auto isEar = [&](std::size_t i) {
        const std::uint16_t a = left[(i + left.size() - 1) % left.size()], b = left[i], c = left[(i + 1) % left.size()];
        if (turnsOutwards(a, b, c) <= 0) return false;
        // A corner on the edge of the triangle counts as inside and blocks the ear.
        return std::ranges::none_of(left, [&](std::uint16_t p) {
            return p != a && p != b && p != c && turnsOutwards(a, b, p) >= 0 && turnsOutwards(b, c, p) >= 0 &&
                   turnsOutwards(c, a, p) >= 0;
        });
    };
    std::vector<std::uint16_t> result;
    while (left.size() > 3) {
        // Corners in a row make no ear; any of them may go once nothing else is left.
        std::size_t ear = 0;
        while (ear + 1 < left.size() && !isEar(ear)) ++ear;
        // The search stops at the last corner without testing it, so each round takes one away and
        // the loop ends.
        result.insert(result.end(),
                      {left[(ear + left.size() - 1) % left.size()], left[ear], left[(ear + 1) % left.size()]});
        left.erase(left.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    result.insert(result.end(), left.begin(), left.end());
    return result;
}

Vector3 MeshBuilder::Placement::operator*(Vector3 corner) const {
    // Scaled, turned, moved and only then mirrored, so the place is mirrored too: a corner at x 1
    // in a solid at x 2, neither scaled nor turned, ends at -3.
    const Vector3 placed = at + turn * Scale(scale, corner);
    return isMirrored ? Vector3(-placed.x, placed.y, placed.z) : placed;
}

void MeshBuilder::BeginSolid(const std::string& partName, Vector3 at, Quaternion turn, Vector3 scale, bool isMirrored) {
    solid = {at, turn, scale, isMirrored};
    // Shadow corners are shared within one solid only, which keeps the search for them short.
    shadowVertices.clear();
    // Inside groups the outermost one names the part, so all solids in it land in the same part
    // whatever their own names are.
    const std::string& name = groups.empty() ? partName : groups.front().part;
    const auto found = std::ranges::find(parts, name, &Part::name);
    // For a new name this is the place at the end, where the part is added next. A known name goes
    // on with its part.
    current = static_cast<std::size_t>(found - parts.begin());
    if (found == parts.end()) parts.push_back({name, {}});
    if (parts.size() > Mesh::MostParts) throw DataError("more than 32 parts");
}

void MeshBuilder::BeginGroup(const std::string& partName, Vector3 at, Quaternion turn, Vector3 scale, bool isMirrored) {
    groups.push_back({partName, {at, turn, scale, isMirrored}});
}

std::uint16_t MeshBuilder::AddVertex(const Mesh::Vertex& vertex) {
    // Tested before adding: the last vertex that fits is number 65,535, the largest that an index
    // can hold.
    if (vertices.size() > std::numeric_limits<std::uint16_t>::max()) throw DataError("more than 65,536 corners");
    vertices.push_back(vertex);
    return static_cast<std::uint16_t>(vertices.size() - 1);
}

// Shadow corners carry nothing but a position, so faces that meet can share them, unlike the seen
// ones, which have a normal for each face.
std::uint16_t MeshBuilder::AddShadowVertex(Vector3 position) {
    for (const std::uint16_t index : shadowVertices)
        if (SquaredDistance(vertices[index].position, position) < 1e-8f) return index;
    shadowVertices.push_back(AddVertex({.position = position}));
    return shadowVertices.back();
}

void MeshBuilder::AddFace(const std::vector<Vector3>& given, const SolidPaint& paint, SeenIn seenIn) {
    if (paint.kind == SolidPaint::Kind::Missing) return;
    std::vector<Vector3> corners = WithoutRepeats(given);
    if (corners.size() < 3) return;
    const auto place = [&](const Placement& placement) {
        for (Vector3& corner : corners) corner = placement * corner;
        // Mirroring makes clockwise corners go the other way. Turning the order round keeps the
        // normal outwards.
        if (placement.TurnsInsideOut()) std::ranges::reverse(corners);
    };
    place(solid);
    // From the innermost group to the outermost, as each placement is relative to the one around
    // it.
    for (auto group = groups.rbegin(); group != groups.rend(); ++group) place(group->placement);
    // Taken from the placed corners, so uneven scaling can't tilt it.
    const Vector3 normal = AreaVector(corners).Normalized();
    const std::vector<std::uint16_t> triangles = Triangulate(corners, normal);

    // The triangles count the face's own corners; `places` tells where each of them lies among all
    // vertices.
    const auto add = [&](MeshDetail detail, const std::vector<std::uint16_t>& places) {
        auto& indices = parts[current].indices[static_cast<std::size_t>(detail)];
        for (const std::uint16_t corner : triangles) indices.push_back(places[corner]);
    };
    const auto isSeenIn = [&](MeshDetail detail) {
        // Each detail has the bit of its number, and both masks must have it: 0b101 and 0b011
        // leave 0b001, only detail 0.
        return ((static_cast<int>(seenIn) & static_cast<int>(limit)) >> static_cast<int>(detail) & 1) != 0;
    };

    std::vector<std::uint16_t> places;
    // Full and Plain share one set of vertices, so a face seen in both stores its corners once.
    if (isSeenIn(MeshDetail::Full) || isSeenIn(MeshDetail::Plain)) {
        // Fits -1 to 1 into a signed byte: 1 becomes 127, and 0.5 becomes 64. Anything much beyond
        // would not fit.
        const auto small = [](float value) { return static_cast<std::int8_t>(std::lround(value * 127)); };
        for (std::size_t i = 0; i < corners.size(); ++i) {
            Mesh::Vertex vertex;
            vertex.position = corners[i];
            // The fourth value is the glow, or -1 as the mark of what shines at night, whose own
            // glow is then left out.
            vertex.normalAndGlow = {small(normal.x), small(normal.y), small(normal.z),
                                    small(paint.shinesAtNight ? -1 : paint.glow)};
            vertex.color = Mesh::PackColor(paint.color);
            // A picture on a face stands upright between its first four corners, from the lower left one on.
            constexpr std::uint16_t End = 65535;
            // The corners get (0, 0), (0, 1), (1, 1) and (1, 0). On a mirrored face with four
            // corners the reversed order starts at what is now the lower left, so the picture
            // still reads the right way.
            if (i == 1 || i == 2) vertex.textureAt[1] = End;
            if (i == 2 || i == 3) vertex.textureAt[0] = End;
            places.push_back(AddVertex(vertex));
        }
        if (isSeenIn(MeshDetail::Full)) add(MeshDetail::Full, places);
        // Nobody looks at the underside of what is small in the picture.
        if (isSeenIn(MeshDetail::Plain) && normal.y > -0.9f) add(MeshDetail::Plain, places);
    }
    // The sun never shines on what faces down, so that throws no shadow either.
    constexpr float FacesDown = -0.3f;
    // Walls, with a normal.y of 0, do throw one, and so do faces that lean down by less than about
    // 17 degrees.
    if (isSeenIn(MeshDetail::Shadow) && normal.y > FacesDown) {
        places.clear();
        for (const Vector3 corner : corners) places.push_back(AddShadowVertex(corner));
        add(MeshDetail::Shadow, places);
    }
}

void MeshBuilder::Build(Mesh& mesh) {
    // All of a level stands together, so that a whole mesh takes one draw call.
    std::vector<std::uint16_t> indices;
    std::vector<Mesh::Part> result;
    // Measured before the vertices are moved away below, and only from the indices of detail 0.
    for (const Part& part : parts) result.push_back({part.name, BoundsOf(vertices, part.indices[0]), {}});
    for (std::size_t detail = 0; detail < MeshDetailCount; ++detail) {
        for (std::size_t i = 0; i < parts.size(); ++i) {
            const auto& own = parts[i].indices[detail];
            // Parts with 6 and 12 indices in the first detail and 3 each in the next get the
            // starts 0, 6, 18 and 21.
            result[i].ranges[detail] = {static_cast<std::uint32_t>(indices.size()),
                                        static_cast<std::uint32_t>(own.size())};
            indices.insert(indices.end(), own.begin(), own.end());
        }
    }
    // The lists are handed over without copying. The builder then starts afresh, so nothing of
    // this mesh gets into the next.
    mesh.Set(std::move(vertices), std::move(indices), std::move(result));
    *this = MeshBuilder();
}

}  // namespace Engine
