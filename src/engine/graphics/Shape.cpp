/*
 * Turns a mesh into the one model and instance that are drawn, with a bit mask for the parts that
 * show. Part names are looked up at each description, so an unknown name hides nothing in
 * `without`, and as `part` it shows nothing.
 */
#include "engine/graphics/Shape.h"

#include "engine/graphics/drawing/RendererIndex.h"

namespace Engine {

DEFINE_TYPE(Shape, BASES(Renderer) FIELDS(shape, part, without, isWreck) CALLS(SetWreck))

void Shape::SetMesh(Mesh* mesh) {
    shape = mesh;
    Changed();
}

void Shape::SetPart(std::string name) {
    part = std::move(name);
    Changed();
}

void Shape::SetWithout(std::vector<std::string> parts) {
    without = std::move(parts);
    Changed();
}

void Shape::SetWreck(bool value) {
    isWreck = value;
    Changed();
}

Bounds Shape::LocalBounds() const {
    if (!shape) return {};
    if (part.empty()) return shape->GetBounds();
    const Mesh::Part* alone = shape->FindPart(part);
    return {{}, alone ? alone->bounds.size : Vector3()};
}

bool Shape::Describe(Model& model, Instance& instance) const {
    if (!shape) return false;
    model.mesh = isWreck ? &shape->Wreck() : shape.Get();
    Wear(model, instance);
    Matrix place = GetTransform().LocalToWorld();
    const std::vector<Mesh::Part>& parts = shape->Parts();
    const auto bitOf = [&](const std::string& name) {
        const Mesh::Part* found = shape->FindPart(name);
        // The bit is the part's index in the list: the third part gives 1 << 2 = 4.
        return found ? 1u << (found - parts.data()) : 0u;
    };
    if (!part.empty()) {
        model.parts = bitOf(part);
        if (model.parts == 0) return false;
        // Brings the part's middle to the object's place, which is why LocalBounds centres its box
        // on zero.
        place.origin = place.Point(-shape->FindPart(part)->bounds.center);
    }
    for (const std::string& name : without) model.parts &= ~bitOf(name);
    instance.SetPlace(place);
    // A negative determinant means mirrored: a scale of (-1, 1, 1) gives -1.
    model.isMirrored = Dot(Cross(place.axisX, place.axisY), place.axisZ) < 0;
    return true;
}

}  // namespace Engine
