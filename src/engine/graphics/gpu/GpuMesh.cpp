/*
 * Copies a mesh into two buffers and records in a vertex array how to read them, so that binding
 * the array is enough before drawing.
 */
#include "engine/graphics/gpu/GpuMesh.h"

#include <GLES3/gl3.h>

#include <cstddef>

namespace Engine {

GpuMesh::GpuMesh(const Mesh& mesh) {
    // Bound before the indices are filled, because a vertex array remembers the index buffer that
    // is bound meanwhile.
    arrays = MakeVertexArrays();
    ::glBindVertexArray(arrays);
    corners.Fill(mesh.Vertices(), false);
    indices.Fill(mesh.Indices(), false);
    using Kind = GpuAttribute::Kind;
    using Vertex = Mesh::Vertex;
    UseAttributes({{0, Kind::Float, 3, offsetof(Vertex, position)},
                   {1, Kind::SignedByte, 4, offsetof(Vertex, normalAndGlow)},
                   {2, Kind::PackedColor, 4, offsetof(Vertex, color)},
                   {3, Kind::Short, 2, offsetof(Vertex, textureAt)}},
                  sizeof(Vertex));
}

void GpuMesh::Use() const {
    ::glBindVertexArray(arrays);
}

}  // namespace Engine
