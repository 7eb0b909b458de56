/*
 * Turns the entries of the renderer index into draw calls, each a model at one level of detail
 * with a run of instances. Culling first notes what is in view in `seen`; the triangle budget then
 * lowers the detail of small things or, for shadows, drops them. `Pack` groups the rest by model
 * and detail. Renderers without a model add their own copies and surfaces through `Add`. The lists
 * are refilled by each collection, so its results last until the next.
 */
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

// At four steps an octave, 64 steps reach up to 65536 pixels; larger sizes share the last step.
constexpr int Steps = 64;

/// The step of a size in pixels, in quarters of an octave.
int StepOf(float size) {
    // A size of 8 gives 4 * 3 = 12, and one of 10 gives 13. Sizes below 1 count as 1 and land in
    // step 0, which also keeps the logarithm from going negative.
    return std::clamp(static_cast<int>(4 * std::log2(std::max(size, 1.f))), 0, Steps - 1);
}

// Undoes `Instance::SetPlace`: the instance holds rows, the matrix takes its three axes and then
// the origin.
Matrix MatrixOf(const Instance& instance) {
    const auto& [x, y, z] = instance.place;
    return {{x[0], y[0], z[0]}, {x[1], y[1], z[1]}, {x[2], y[2], z[2]}, {x[3], y[3], z[3]}};
}

/// Whether the frustum shows it. The ball around most things answers that; the box decides at the edges.
bool IsIn(const Frustum& frustum, const RendererIndex::Entry& entry, const std::vector<Model>& models) {
    // Wholly in or wholly out is settled by the ball. Without a model there is no mesh whose box
    // could be asked, so partly in counts as in.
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

void DrawList::CollectPicture(const CameraView& view, int pictureHeight, int triangleBudget) {
    Clear();
    detailOfCopies = MeshDetail::Full;
    RendererIndex& index = RendererIndex::Get();
    index.Refresh();
    const auto& entries = index.Entries();
    const auto& models = index.Models();
    const Frustum frustum(view);
    // Pixels for a metre at depth 1. With a picture 720 high and a `halfHeight` of 0.5 that is
    // 720, so at depth 60 a metre takes 12 pixels and is still drawn in full; farther away it
    // turns plain.
    const float pixelsPerMetre = static_cast<float>(pictureHeight) / (2 * view.halfHeight);
    std::vector<Renderer*> collectors;
    for (std::uint32_t i = 0; i < entries.size(); ++i) {
        const RendererIndex::Entry& entry = entries[i];
        if (!(entry.layer & view.layers) || !IsIn(frustum, entry, models)) continue;
        if (!entry.hasModel) {
            collectors.push_back(entry.renderer);
            continue;
        }
        // Depth is measured to the near side of the ball. The lower bound of 0.1 keeps the scale
        // finite and positive for things around or behind the camera.
        const float depth =
            view.isOrthographic ? 1 : std::max(Dot(entry.center - view.position, view.forward) - entry.radius, 0.1f);
        const float scale = pixelsPerMetre / depth;
        seen.push_back({i, scale < BevelsAreSeenFrom ? MeshDetail::Plain : MeshDetail::Full, entry.radius * scale});
    }
    for (Renderer* renderer : collectors) renderer->Collect(*this);
    // So far the list holds just what the collectors added, so the models in `seen` get what is
    // left of the budget. That may be negative, and then all of them turn plain. `Pack` has to
    // follow, as it groups by the final detail.
    LowerDetail(triangleBudget - TriangleCount());
    Pack();
    // What is small stands before what is large: drawn first, it spares the pixels behind it.
    std::ranges::stable_sort(calls, {},
                             [](const Call& call) { return call.model.mesh->GetBounds().size.SquaredLength(); });
}

void DrawList::CollectShadows(const CameraView& light, std::uint32_t layers, int triangleBudget) {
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
            // Shadows are ranked by size in the world, not in a picture. The factor spreads small
            // radii over the steps: 0.5 m gives 32 and step 20, 1 m gives 64 and step 24.
            constexpr float StepsPerMetre = 64;
            seen.push_back({i, MeshDetail::Shadow, entry.radius * StepsPerMetre});
        } else {
            collectors.push_back(entry.renderer);
        }
    }
    // The budget weighs the models in `seen`; what collectors add after `Pack` comes on top.
    const auto trianglesOf = [&](const Seen& item) {
        return index.Models()[entries[item.entry].model].TriangleCount(MeshDetail::Shadow);
    };
    int triangles = 0;
    for (const Seen& item : seen) triangles += trianglesOf(item);
    if (triangles > triangleBudget) {
        const int limit = SmallestThatFits(triangles, triangleBudget, trianglesOf);
        std::erase_if(seen, [&](const Seen& item) { return StepOf(item.size) < limit; });
    }
    Pack();
    for (Renderer* renderer : collectors) renderer->Collect(*this);
}

// Sums up what each step of size would save, then gives up steps from the smallest until the rest
// fits. With 1000 triangles, a budget of 700 and savings of 200, 50 and 100 in steps 0 to 2, the
// count falls to 800, 750 and 650, and the limit is 3: steps below 3 are given up. If nothing
// suffices, the limit is `Steps`, which takes in every item.
template <class Spare>
int DrawList::SmallestThatFits(int triangles, int triangleBudget, Spare spare) const {
    std::array<int, Steps> spared{};
    for (const Seen& item : seen) spared[static_cast<std::size_t>(StepOf(item.size))] += spare(item);
    int step = 0;
    while (triangles > triangleBudget && step < Steps) triangles -= spared[static_cast<std::size_t>(step++)];
    return step;
}

void DrawList::LowerDetail(int triangleBudget) {
    const auto& entries = RendererIndex::Get().Entries();
    const auto& models = RendererIndex::Get().Models();
    const auto trianglesOf = [&](const Seen& item, MeshDetail detail) {
        return models[entries[item.entry].model].TriangleCount(detail);
    };
    int triangles = 0;
    for (const Seen& item : seen) triangles += trianglesOf(item, item.detail);
    if (triangles <= triangleBudget) return;
    // Things that are plain already save nothing here, so they don't move the limit.
    const int limit = SmallestThatFits(triangles, triangleBudget, [&](const Seen& item) {
        return trianglesOf(item, item.detail) - trianglesOf(item, MeshDetail::Plain);
    });
    for (Seen& item : seen)
        if (StepOf(item.size) < limit) item.detail = MeshDetail::Plain;
}

// A counting sort into one bucket for each model and detail, which keeps the order of `seen`
// within a bucket. It appends to the instances already there, so collectors may run before it or
// after it.
void DrawList::Pack() {
    const auto& entries = RendererIndex::Get().Entries();
    const auto& models = RendererIndex::Get().Models();
    const auto bucketOf = [&](const Seen& item) {
        return entries[item.entry].model * MeshDetailCount + static_cast<std::size_t>(item.detail);
    };
    starts.assign(models.size() * MeshDetailCount + 1, 0);
    starts.front() = static_cast<std::uint32_t>(instances.size());
    // Counts are kept one place further on, so that the running sum can turn them into beginnings
    // in place. After 10 earlier instances, counts of 2, 0 and 3 make the beginnings 10, 12 and
    // 12, and the empty bucket gets no call.
    for (const Seen& item : seen) ++starts[bucketOf(item) + 1];
    for (std::size_t bucket = 0; bucket + 1 < starts.size(); ++bucket) {
        const std::uint32_t count = starts[bucket + 1];
        if (count > 0)
            calls.push_back({models[bucket / MeshDetailCount], static_cast<MeshDetail>(bucket % MeshDetailCount),
                             starts[bucket], count});
        starts[bucket + 1] += starts[bucket];
    }
    instances.resize(instances.size() + seen.size());
    // Each beginning moves on as its bucket fills. The calls have copied theirs by now, so
    // `starts` is of no further use.
    for (const Seen& item : seen) instances[starts[bucketOf(item)]++] = entries[item.entry].instance;
}

void DrawList::Add(const Model& model, std::span<const Instance> copies) {
    if (copies.empty()) return;
    // The call has to note the number of instances before the copies are appended, as that is
    // where they begin.
    calls.push_back({model, detailOfCopies, static_cast<std::uint32_t>(instances.size()),
                     static_cast<std::uint32_t>(copies.size())});
    instances.insert(instances.end(), copies.begin(), copies.end());
}

void DrawList::Add(const Surface& surface) {
    // Keeps a pointer, so the surface has to outlive its use in this list. Shadow lists leave
    // surfaces out.
    if (detailOfCopies != MeshDetail::Shadow) surfaces.push_back(&surface);
}

int DrawList::TriangleCount() const {
    int count = 0;
    for (const Call& call : calls) count += call.model.TriangleCount(call.detail) * static_cast<int>(call.count);
    for (const Surface* surface : surfaces) count += static_cast<int>(surface->Corners().size() / 3);
    return count;
}

}  // namespace Engine
