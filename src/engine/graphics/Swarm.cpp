/*
 * Caches the copies of a mesh together with their world bounds. Redraw only marks both as old, and
 * Copies makes them anew in one Draw at the next look.
 */
#include "engine/graphics/Swarm.h"

#include "engine/graphics/drawing/DrawList.h"

namespace Engine {

DEFINE_TYPE(Swarm, BASES(Renderer) FIELDS(mesh))

void Swarm::SetMesh(Mesh* value) {
    mesh = value;
    Changed();
}

void Swarm::Redraw() {
    isOld = true;
    Changed();
}

const std::vector<Instance>& Swarm::Copies() const {
    if (isOld) {
        isOld = false;
        copies.clear();
        bounds = Draw(copies);
    }
    return copies;
}

Bounds Swarm::LocalBounds() const {
    // Called to bring `bounds` up to date.
    Copies();
    return bounds;
}

const Matrix& Swarm::Space() const {
    static const Matrix world;
    return world;
}

void Swarm::Collect(DrawList& list) const {
    if (mesh) list.Add({.mesh = mesh}, Copies());
}

}  // namespace Engine
