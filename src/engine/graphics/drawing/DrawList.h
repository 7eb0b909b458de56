#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/graphics/CameraView.h"
#include "engine/graphics/drawing/RendererIndex.h"

namespace Engine {

class Surface;

/// What one picture shows: which meshes, how often, and where. Made anew for each picture by the processor alone.
class DrawList {
public:
    struct Call {
        Model model;
        MeshDetail detail = MeshDetail::Full;
        std::uint32_t first = 0;  ///< in `Instances`
        std::uint32_t count = 0;

        /// Whether the model needs more than the colours of its solids.
        bool IsRich() const { return model.texture || model.isFaded; }
    };

    /// Everything in the view. Things get plainer where they are small in the picture, and sooner when there would be
    /// more triangles than the budget.
    void CollectPicture(const CameraView& view, int pictureHeight, int triangleBudget);
    /// Everything that throws a shadow into the light's view, in its plainest form. The smallest things throw none when
    /// there would be more triangles than the budget.
    void CollectShadows(const CameraView& light, std::uint32_t layers, int triangleBudget);

    /// Adds many copies at once.
    void Add(const Model& model, std::span<const Instance> copies);
    /// Adds triangles that a renderer draws by itself at a stage of the picture.
    void Add(const Surface& surface);

    const std::vector<Call>& Calls() const { return calls; }
    const std::vector<Instance>& Instances() const { return instances; }
    const std::vector<const Surface*>& Surfaces() const { return surfaces; }
    int TriangleCount() const;

private:
    struct Seen {
        std::uint32_t entry;
        MeshDetail detail;
        float size;  ///< radius in pixels
    };

    void Clear();
    /// The size, in steps of a quarter of an octave, below which `spare` has to be saved for the rest to fit the
    /// budget.
    template <class Spare>
    int SmallestThatFits(int triangles, int triangleBudget, Spare spare) const;
    void LowerDetail(int triangleBudget);
    void Pack();

    MeshDetail detailOfCopies = MeshDetail::Full;  ///< detail of the copies that renderers add
    std::vector<Seen> seen;
    std::vector<std::uint32_t> starts;  ///< by model and detail: where its instances begin
    std::vector<Call> calls;
    std::vector<Instance> instances;
    std::vector<const Surface*> surfaces;
};

}  // namespace Engine
