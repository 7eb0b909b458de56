#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/math/Bounds.h"
#include "engine/math/Color.h"

namespace Engine {

class GpuMesh;

/// How much of a mesh is worth drawing.
enum class MeshDetail : std::uint8_t {
    Full,
    Plain,   ///< without bevels, for what is small in the picture
    Shadow,  ///< what throws the shadow: the solids alone, without bevels or paint
};
inline constexpr std::size_t MeshDetailCount = 3;

/// The triangles of one thing, coloured face by face. Made from solids that are written as text, see
/// `resources/Shapes/README.md`, and drawn many times at once.
class Mesh final : public Asset {
    DECLARE_TYPE(Mesh)
public:
    struct Vertex {
        Vector3 position;
        std::array<std::int8_t, 4> normalAndGlow{};  ///< -127 to 127 each; a glow below 0 is that of the night
        std::uint32_t color = 0;                     ///< see `PackColor`
        std::array<std::uint16_t, 2> textureAt{};    ///< 0 to 65535 over the texture
    };

    Mesh();
    ~Mesh() override;

    /// Some of the indices.
    struct Range {
        std::uint32_t first = 0;
        std::uint32_t count = 0;
    };
    /// A piece that can be drawn, or fly off, on its own.
    struct Part {
        std::string name;  ///< "" for what belongs to no other
        Bounds bounds;
        std::array<Range, MeshDetailCount> ranges;  ///< by detail; those of the next part follow
    };
    /// The number of parts that fit into a mask.
    static constexpr std::size_t MostParts = 32;

    void Set(std::vector<Vertex> newVertices, std::vector<std::uint16_t> newIndices, std::vector<Part> newParts);

    const std::vector<Vertex>& Vertices() const { return vertices; }
    /// Three for each triangle, clockwise as seen from outside.
    const std::vector<std::uint16_t>& Indices() const { return indices; }
    const std::vector<Part>& Parts() const { return parts; }
    /// Null when there is none of that name.
    const Part* FindPart(std::string_view partName) const;
    const Bounds& GetBounds() const { return bounds; }
    int TriangleCount(MeshDetail detail = MeshDetail::Full) const {
        return triangleCounts[static_cast<std::size_t>(detail)];
    }
    /// Triangles of the parts whose bits are set in the mask.
    int TriangleCount(MeshDetail detail, std::uint32_t partMask) const;

    /// The mesh's burnt-out form, with the same parts.
    const Mesh& Wreck() const;

    /// The mesh for drawing code. Needs a display.
    const GpuMesh& OnGpu() const;

    /// 10 bits a channel of the value to the power of 1.1, whose square is the linear light.
    static std::uint32_t PackColor(Color color);
    static Color UnpackColor(std::uint32_t packed);

private:
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::vector<Part> parts;
    std::array<int, MeshDetailCount> triangleCounts{};
    Bounds bounds;
    mutable std::unique_ptr<Mesh> wreck;   ///< made when it is first asked for
    mutable std::unique_ptr<GpuMesh> gpu;  ///< made when it is first drawn
};

}  // namespace Engine
