#include "engine/graphics/Swarm.h"

#include "engine/graphics/drawing/DrawList.h"

namespace Engine {

DEFINE_TYPE(Swarm, BASES(Renderer) FIELDS(mesh))

void Swarm::SetMesh(Mesh* value) {
    mesh = value;
    Changed();
}

void Swarm::SetCopies(std::vector<Instance> value, const Bounds& area) {
    copies = std::move(value);
    bounds = area;
    Changed();
}

const Matrix& Swarm::Space() const {
    static const Matrix world;
    return world;
}

void Swarm::Collect(DrawList& list) const {
    if (mesh) list.Add({.mesh = mesh}, copies);
}

}  // namespace Engine
