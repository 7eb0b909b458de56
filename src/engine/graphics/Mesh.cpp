/*
 * Holds a mesh's triangles by part and detail, with counts and bounds that `Set` works out once.
 * The wreck and the GPU's copy are made from these at first request and kept until the next `Set`
 * or the mesh's end.
 */
#include "engine/graphics/Mesh.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Wreck.h"
#include "engine/graphics/drawing/LooksVersion.h"
#include "engine/graphics/gpu/GpuMesh.h"

namespace Engine {

DEFINE_TYPE(Mesh, BASES(Asset))

Mesh::Mesh() = default;
Mesh::~Mesh() {
    ++looksVersion;
}

void Mesh::Set(std::vector<Vertex> newVertices, std::vector<std::uint16_t> newIndices, std::vector<Part> newParts) {
    vertices = std::move(newVertices);
    indices = std::move(newIndices);
    parts = std::move(newParts);
    // Begins with the first part's box, not a default one, which might draw the origin into the
    // result.
    bounds = parts.empty() ? Bounds() : parts.front().bounds;
    triangleCounts = {};
    for (const Part& part : parts) {
        bounds = bounds.Joined(part.bounds);
        for (std::size_t i = 0; i < MeshDetailCount; ++i)
            triangleCounts[i] += static_cast<int>(part.ranges[i].count / 3);
    }
    // Both were made from the old triangles. References that `Wreck` and `OnGpu` returned before
    // end here.
    wreck = nullptr;
    gpu = nullptr;
    ++looksVersion;
}

int Mesh::TriangleCount(MeshDetail detail, std::uint32_t partMask) const {
    if (partMask == ~0u) return TriangleCount(detail);
    std::uint32_t corners = 0;
    // Bit i stands for part i, so a mask can't tell more than 32 parts apart. Mask 5 counts parts
    // 0 and 2.
    for (std::size_t i = 0; i < parts.size(); ++i)
        if (partMask >> i & 1) corners += parts[i].ranges[static_cast<std::size_t>(detail)].count;
    return static_cast<int>(corners / 3);
}

const Mesh::Part* Mesh::FindPart(std::string_view partName) const {
    const auto found = std::ranges::find(parts, partName, &Part::name);
    return found == parts.end() ? nullptr : &*found;
}

const Mesh& Mesh::Wreck() const {
    if (!wreck) {
        wreck = std::make_unique<Mesh>();
        MakeWreck(*this, *wreck);
    }
    return *wreck;
}

const GpuMesh& Mesh::OnGpu() const {
    if (!gpu) gpu = std::make_unique<GpuMesh>(*this);
    return *gpu;
}

// Red takes the lowest 10 bits, then green and blue; the top two are set. A channel of 0.5 becomes
// 0.5^1.1, about 0.467, and times 1023 that rounds to 477.
std::uint32_t Mesh::PackColor(Color color) {
    const auto channel = [](float value) {
        return static_cast<std::uint32_t>(std::lround(std::pow(std::clamp(value, 0.f, 1.f), 1.1f) * 1023));
    };
    return channel(color.r) | channel(color.g) << 10 | channel(color.b) << 20 | 3u << 30;
}

Color Mesh::UnpackColor(std::uint32_t packed) {
    const auto channel = [&](int shift) {
        return std::pow(static_cast<float>(packed >> shift & 1023) / 1023, 1 / 1.1f);
    };
    return {channel(0), channel(10), channel(20)};
}

}  // namespace Engine
