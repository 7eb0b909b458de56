/*
 * Keeps a packed entry for each renderer added, with its ball, layer, model and instance ready for
 * culling. `NoteChanged` just marks an entry; the work waits for `Refresh`, which has to run
 * before the entries are read. Each renderer stores its own position in the list, so marking and
 * removing need no search.
 */
#include "engine/graphics/drawing/RendererIndex.h"

#include <cmath>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/drawing/LooksVersion.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

RendererIndex& RendererIndex::Get() {
    static FirstUse<RendererIndex> index;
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
    // The last entry fills the gap, so removal is quick but changes the order. The moved renderer
    // must learn its new place, and its stale mark moves along.
    entries[place] = entries.back();
    entries[place].renderer->place = place;
    entries.pop_back();
    isStale[place] = isStale.back();
    isStale.pop_back();
}

void RendererIndex::NoteChanged(const Renderer& renderer) {
    isStale[renderer.place] = true;
}

void RendererIndex::Refresh() {
    // Clearing the models makes every entry's model number invalid, so all entries have to be
    // described again, not just the marked ones.
    const bool allAreStale = seenVersion != looksVersion;
    if (allAreStale) {
        seenVersion = looksVersion;
        models.clear();
        modelPlaces.clear();
    }
    for (std::uint32_t place = 0; place < entries.size(); ++place)
        if (allAreStale || isStale[place]) Refresh(place);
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
    // Half the diagonal of the box, from its edges after scaling: 2, 1 and 2 metres give the root
    // of 9, halved to 1.5.
    entry.radius = std::sqrt(matrix.Direction({bounds.size.x, 0, 0}).SquaredLength() +
                             matrix.Direction({0, bounds.size.y, 0}).SquaredLength() +
                             matrix.Direction({0, 0, bounds.size.z}).SquaredLength()) /
                   2;
    entry.layer = 1u << renderer.Owner().Layer();
    entry.castsShadow = renderer.CastsShadow();

    Model model;
    entry.hasModel = renderer.Describe(model, entry.instance);
    // `model` keeps its old number here and must not be read while `hasModel` is false.
    if (!entry.hasModel) return;
    constexpr int HalfGone = 128;
    entry.castsShadow = entry.castsShadow && entry.instance.fade < HalfGone;
    // Equal models share one number, which is what lets their instances go into one draw call.
    const auto [found, isNew] = modelPlaces.try_emplace(model, static_cast<std::uint32_t>(models.size()));
    if (isNew) models.push_back(model);
    entry.model = found->second;
}

}  // namespace Engine
