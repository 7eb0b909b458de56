#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/graphics/Mesh.h"
#include "engine/graphics/shapes/SolidPaint.h"
#include "engine/math/Quaternion.h"

namespace Engine {

/// The versions of the mesh in which a face is seen; a bit for each MeshDetail.
enum class SeenIn : std::uint8_t {
    Full = 1,              ///< bevels
    PlainPicture = 2,      ///< where the whole thing is small
    Shadow = 4,            ///< thrown by it
    Plain = 2 | 4,         ///< what stands in for bevels
    FullAndPlain = 1 | 2,  ///< paint and other thin things
    Always = 1 | 2 | 4,
};

/// Collects the faces of solids and makes one mesh of them.
class MeshBuilder {
public:
    /// Where the following faces belong and stand. A mirrored solid has its x the other way round in the end.
    void BeginSolid(const std::string& partName, Vector3 at, Quaternion turn, Vector3 scale, bool isMirrored);

    /// The solids up to `EndGroup` are those of another shape, which stands here as one solid does. All of them belong
    /// to the group's part. Groups nest.
    void BeginGroup(const std::string& partName, Vector3 at, Quaternion turn, Vector3 scale, bool isMirrored);
    void EndGroup() { groups.pop_back(); }

    /// The corners of a flat face go clockwise as seen from outside; they may go round a notch. A missing paint makes
    /// no face.
    void AddFace(const std::vector<Vector3>& corners, const SolidPaint& paint, SeenIn seenIn = SeenIn::Always);

    /// The following faces go into no other versions, whatever they say.
    void LimitTo(SeenIn versions) { limit = versions; }

    /// Raises DataError for more corners or parts than a mesh can have.
    void Build(Mesh& mesh);

private:
    /// Where the corners of a solid or group stand in what is around it.
    struct Placement {
        Vector3 at;
        Quaternion turn;
        Vector3 scale{1, 1, 1};
        bool isMirrored = false;

        Vector3 operator*(Vector3 corner) const;
        bool TurnsInsideOut() const { return (scale.x * scale.y * scale.z < 0) != isMirrored; }
    };
    struct Group {
        std::string part;
        Placement placement;
    };
    struct Part {
        std::string name;
        std::array<std::vector<std::uint16_t>, MeshDetailCount> indices;
    };

    std::uint16_t AddVertex(const Mesh::Vertex& vertex);
    /// Shadows need places alone, so their corners are shared by all faces around them.
    std::uint16_t AddShadowVertex(Vector3 position);

    std::vector<Part> parts;
    std::size_t current = 0;
    Placement solid;
    std::vector<Group> groups;  ///< the outermost first
    SeenIn limit = SeenIn::Always;
    std::vector<Mesh::Vertex> vertices;
    std::vector<std::uint16_t> shadowVertices;  ///< of the current solid
};

/// Three indices for each triangle of a flat polygon without holes, in the polygon's own direction.
std::vector<std::uint16_t> Triangulate(const std::vector<Vector3>& corners, Vector3 normal);

}  // namespace Engine
