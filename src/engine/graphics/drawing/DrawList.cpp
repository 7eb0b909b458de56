#include "engine/graphics/drawing/DrawList.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/graphics/Renderer.h"
#include "engine/graphics/Surface.h"

namespace Engine {
namespace {

/// Pixels for each metre below which a bevel is no wider than the edge of a pixel.
constexpr float BevelsAreSeenFrom = 12;

Matrix MatrixOf(const Instance& instance) {
    const auto& [x, y, z] = instance.place;
    return {{x[0], y[0], z[0]}, {x[1], y[1], z[1]}, {x[2], y[2], z[2]}, {x[3], y[3], z[3]}};
}

/// Whether the frustum shows it. The ball around most things answers that; the box decides at the edges.
bool IsIn(const Frustum& frustum, const RendererIndex::Entry& entry, const std::vector<Model>& models) {
    const Frustum::Overlap overlap = frustum.With(entry.center, entry.radius);
    if (overlap != Frustum::Overlap::Partly || !entry.hasModel) return overlap != Frustum::Overlap::None;
    return frustum.Touches(MatrixOf(entry.instance), models[entry.model].mesh->GetBounds());
}

}  // namespace

void DrawList::Clear() {
    seen.clear();
    calls.clear();
    instances.clear();
    surfaces.clear();
}

void DrawList::CollectPicture(const View& view, int pictureHeight, int triangleBudget) {
    Clear();
    detailOfCopies = MeshDetail::Full;
    RendererIndex& index = RendererIndex::Get();
    index.Refresh();
    const auto& entries = index.Entries();
    const auto& models = index.Models();
    const Frustum frustum(view);
    const float pixelsPerMetre = static_cast<float>(pictureHeight) / (2 * view.halfHeight);
    std::vector<Renderer*> collectors;
    for (std::uint32_t i = 0; i < entries.size(); ++i) {
        const RendererIndex::Entry& entry = entries[i];
        if (!(entry.layer & view.layers) || !IsIn(frustum, entry, models)) continue;
        if (!entry.hasModel) {
            collectors.push_back(entry.renderer);
            continue;
        }
        const float depth =
            view.isOrthographic ? 1 : std::max(Dot(entry.center - view.position, view.forward) - entry.radius, 0.1f);
        const float scale = pixelsPerMetre / depth;
        seen.push_back({i, scale < BevelsAreSeenFrom ? MeshDetail::Plain : MeshDetail::Full, entry.radius * scale});
    }
    for (Renderer* renderer : collectors) renderer->Collect(*this);
    LowerDetail(triangleBudget - TriangleCount());
    Pack();
    // What is small stands before what is large: drawn first, it spares the pixels behind it.
    std::ranges::stable_sort(calls, {},
                             [](const Call& call) { return call.model.mesh->GetBounds().size.SquaredLength(); });
}

void DrawList::CollectShadows(const View& light, std::uint32_t layers) {
    Clear();
    detailOfCopies = MeshDetail::Shadow;
    RendererIndex& index = RendererIndex::Get();
    index.Refresh();
    const auto& entries = index.Entries();
    const Frustum frustum(light);
    std::vector<Renderer*> collectors;
    for (std::uint32_t i = 0; i < entries.size(); ++i) {
        const RendererIndex::Entry& entry = entries[i];
        if (!entry.castsShadow || !(entry.layer & layers) || !IsIn(frustum, entry, index.Models())) continue;
        if (entry.hasModel) {
            seen.push_back({i, MeshDetail::Shadow, 0});
        } else {
            collectors.push_back(entry.renderer);
        }
    }
    Pack();
    for (Renderer* renderer : collectors) renderer->Collect(*this);
}

void DrawList::LowerDetail(int triangleBudget) {
    const auto& entries = RendererIndex::Get().Entries();
    const auto& models = RendererIndex::Get().Models();
    const auto modelOf = [&](const Seen& item) { return models[entries[item.entry].model].mesh; };

    // What each size could spare, in steps of a quarter of an octave.
    constexpr int Steps = 64;
    const auto stepOf = [](float size) {
        return std::clamp(static_cast<int>(4 * std::log2(std::max(size, 1.f))), 0, Steps - 1);
    };
    std::array<int, Steps> spared{};
    int triangles = 0;
    for (const Seen& item : seen) {
        const int count = modelOf(item)->TriangleCount(item.detail);
        triangles += count;
        if (item.detail == MeshDetail::Full)
            spared[static_cast<std::size_t>(stepOf(item.size))] +=
                count - modelOf(item)->TriangleCount(MeshDetail::Plain);
    }
    int limit = 0;
    while (triangles > triangleBudget && limit < Steps) triangles -= spared[static_cast<std::size_t>(limit++)];
    if (limit == 0) return;
    for (Seen& item : seen)
        if (stepOf(item.size) < limit) item.detail = std::max(item.detail, MeshDetail::Plain);
}

void DrawList::Pack() {
    const auto& entries = RendererIndex::Get().Entries();
    const auto& models = RendererIndex::Get().Models();
    const auto bucketOf = [&](const Seen& item) {
        return entries[item.entry].model * MeshDetailCount + static_cast<std::size_t>(item.detail);
    };
    starts.assign(models.size() * MeshDetailCount + 1, 0);
    starts.front() = static_cast<std::uint32_t>(instances.size());
    for (const Seen& item : seen) ++starts[bucketOf(item) + 1];
    for (std::size_t bucket = 0; bucket + 1 < starts.size(); ++bucket) {
        const std::uint32_t count = starts[bucket + 1];
        if (count > 0)
            calls.push_back({models[bucket / MeshDetailCount], static_cast<MeshDetail>(bucket % MeshDetailCount),
                             starts[bucket], count});
        starts[bucket + 1] += starts[bucket];
    }
    instances.resize(instances.size() + seen.size());
    for (const Seen& item : seen) instances[starts[bucketOf(item)]++] = entries[item.entry].instance;
}

void DrawList::Add(const Model& model, std::span<const Instance> copies) {
    if (copies.empty()) return;
    calls.push_back({model, detailOfCopies, static_cast<std::uint32_t>(instances.size()),
                     static_cast<std::uint32_t>(copies.size())});
    instances.insert(instances.end(), copies.begin(), copies.end());
}

void DrawList::Add(const Surface& surface) {
    if (detailOfCopies != MeshDetail::Shadow) surfaces.push_back(&surface);
}

int DrawList::TriangleCount() const {
    int count = 0;
    for (const Call& call : calls) count += call.model.mesh->TriangleCount(call.detail) * static_cast<int>(call.count);
    for (const Surface* surface : surfaces) count += static_cast<int>(surface->Corners().size() / 3);
    return count;
}

}  // namespace Engine
