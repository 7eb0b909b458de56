#pragma once

#include <cstdint>
#include <map>
#include <tuple>
#include <vector>

#include "engine/graphics/drawing/Instance.h"

namespace Engine {

class Renderer;
class Texture;

/// A mesh, or some parts of it, that is drawn as often as it is seen.
struct Model {
    const Mesh* mesh = nullptr;
    std::uint32_t parts = ~0u;         ///< a bit for each
    const Texture* texture = nullptr;  ///< that it wears, if any
    bool isFaded = false;
    bool isMirrored = false;  ///< its faces go the other way round

    int TriangleCount(MeshDetail detail) const { return mesh->TriangleCount(detail, parts); }

    bool operator==(const Model&) const = default;
    auto operator<=>(const Model&) const = default;
};

/// Every active renderer, packed so that culling thousands of them costs little. Only those that changed are looked at
/// anew.
class RendererIndex {
public:
    struct Entry {
        Vector3 center;  ///< of the ball around it, in the world
        float radius = 0;
        std::uint32_t layer = 0;  ///< a bit
        std::uint32_t model = 0;  ///< in `Models`, for those that show one
        Renderer* renderer = nullptr;
        bool hasModel = false;  ///< false for those that collect what they draw when they are seen
        bool castsShadow = false;
        Instance instance;
    };

    static RendererIndex& Get();

    void Add(Renderer& renderer);
    void Remove(Renderer& renderer);
    void NoteChanged(const Renderer& renderer);

    /// Brings the entries up to date.
    void Refresh();
    const std::vector<Entry>& Entries() const { return entries; }
    const std::vector<Model>& Models() const { return models; }

private:
    void Refresh(std::uint32_t place);

    std::vector<Entry> entries;
    std::vector<std::uint8_t> isStale;  ///< by entry
    std::uint32_t seenVersion = 0;
    std::vector<Model> models;
    std::map<Model, std::uint32_t> modelPlaces;
};

}  // namespace Engine
