#include "engine/graphics/drawing/RendererIndex.h"

#include <cmath>

#include "engine/graphics/Renderer.h"
#include "engine/graphics/drawing/LooksVersion.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

RendererIndex& RendererIndex::Get() {
    static auto& index = *new RendererIndex();
    return index;
}

void RendererIndex::Add(Renderer& renderer) {
    renderer.place = static_cast<std::uint32_t>(entries.size());
    entries.emplace_back().renderer = &renderer;
    isStale.push_back(false);
    NoteChanged(renderer);
}

void RendererIndex::Remove(Renderer& renderer) {
    const std::uint32_t place = renderer.place;
    const bool lastIsStale = isStale.back();
    entries[place] = entries.back();
    entries[place].renderer->place = place;
    entries.pop_back();
    isStale.pop_back();
    // `stale` may name places that are gone or taken by another now; Refresh passes over those.
    if (place == entries.size()) return;
    isStale[place] = lastIsStale;
    if (lastIsStale) stale.push_back(place);
}

void RendererIndex::NoteChanged(const Renderer& renderer) {
    if (isStale[renderer.place]) return;
    isStale[renderer.place] = true;
    stale.push_back(renderer.place);
}

void RendererIndex::Refresh() {
    if (seenVersion != looksVersion) {
        seenVersion = looksVersion;
        models.clear();
        modelPlaces.clear();
        for (std::uint32_t place = 0; place < entries.size(); ++place) Refresh(place);
    } else {
        for (const std::uint32_t place : stale)
            if (place < entries.size() && isStale[place]) Refresh(place);
    }
    stale.clear();
}

void RendererIndex::Refresh(std::uint32_t place) {
    isStale[place] = false;
    Entry& entry = entries[place];
    const Renderer& renderer = *entry.renderer;
    // Reading the place also asks for the next notice of a change.
    renderer.GetTransform().LocalToWorld();
    const Matrix& matrix = renderer.Space();
    const Bounds bounds = renderer.LocalBounds();
    entry.center = matrix.Point(bounds.center);
    entry.radius = std::sqrt(matrix.Direction({bounds.size.x, 0, 0}).SquaredLength() +
                             matrix.Direction({0, bounds.size.y, 0}).SquaredLength() +
                             matrix.Direction({0, 0, bounds.size.z}).SquaredLength()) /
                   2;
    entry.layer = 1u << renderer.Owner().Layer();
    entry.castsShadow = renderer.CastsShadow();

    Model model;
    entry.hasModel = renderer.Describe(model, entry.instance);
    if (!entry.hasModel) return;
    const auto [found, isNew] = modelPlaces.try_emplace(model, static_cast<std::uint32_t>(models.size()));
    if (isNew) models.push_back(model);
    entry.model = found->second;
}

}  // namespace Engine
