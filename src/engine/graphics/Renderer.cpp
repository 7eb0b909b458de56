/*
 * Holds what all renderers share: the materials they wear, values of their own, and an entry in
 * the renderer index while they are active. Setters end in Changed, which passes the news on to
 * the index. Materials stay shared until Materials or GetMaterial asks for them; then MakeOwn
 * swaps each for a copy, notes it in `copies`, and DropCopies destroys it later. Wear merges the
 * material and the own values into what is drawn, and the own values win.
 */
#include "engine/graphics/Renderer.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/drawing/RendererIndex.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(Renderer, BASES(Component) FIELDS(materials, castsShadow) CALLS(SetCastsShadow))

Renderer::Renderer() = default;

// A renderer that was never active has had no hooks, and may still have copies.
Renderer::~Renderer() {
    DropCopies();
}

void Renderer::OnEnable() {
    // Copied from a living object, it wears materials that end with the other one.
    for (Handle<Material>& material : materials)
        if (material && material->isOwn) MakeOwn(material);
    Follow(GetTransform());
    RendererIndex::Get().Add(*this);
    layerChange = Owner().LayerChanged().Subscribe([this](SceneObject&) { Changed(); });
}

void Renderer::OnDisable() {
    layerChange.Dispose();
    RendererIndex::Get().Remove(*this);
    StopFollowing();
}

void Renderer::OnDestroy() {
    DropCopies();
}

void Renderer::OnMoved() {
    Changed();
}

void Renderer::Changed() {
    // An inactive renderer has no entry in the index to mark; OnEnable adds it again.
    if (IsActive()) RendererIndex::Get().NoteChanged(*this);
}

void Renderer::DropCopies() {
    for (const Handle<Material>& copy : copies) Destroy(copy);
    copies.clear();
}

void Renderer::SetSharedMaterials(std::vector<Handle<Material>> value) {
    // Copies made so far end here, so pointers from an earlier Materials call must not be used
    // afterwards.
    DropCopies();
    materials = std::move(value);
    Changed();
}

void Renderer::SetSharedMaterial(Material* material) {
    if (materials.empty()) materials.emplace_back();
    materials.front() = material;
    Changed();
}

std::vector<Material*> Renderer::Materials() {
    // An empty list gets one empty slot, which MakeOwn fills with a plain material. So GetMaterial
    // can take the front without a check.
    if (materials.empty()) materials.emplace_back();
    std::vector<Material*> result;
    for (Handle<Material>& material : materials) {
        MakeOwn(material);
        result.push_back(material);
    }
    return result;
}

void Renderer::MakeOwn(Handle<Material>& material) {
    // The id decides, not `isOwn`, because that flag is also set on a copy that belongs to another
    // renderer. A material that has ended is replaced too, even if it was made here.
    const bool isMine = std::ranges::any_of(copies, [&](const auto& copy) { return copy.Id() == material.Id(); });
    if (isMine && material) return;
    material = material ? Assets::Copy(*material) : Assets::Create<Material>("Material");
    material->isOwn = true;
    copies.push_back(material);
    Changed();
}

Material* Renderer::GetMaterial() {
    return Materials().front();
}

void Renderer::SetOwnValues(const MaterialValues& values) {
    ownValues = std::make_unique<MaterialValues>(values);
    Changed();
}

void Renderer::ClearOwnValues() {
    ownValues = nullptr;
    Changed();
}

void Renderer::SetCastsShadow(bool value) {
    castsShadow = value;
    Changed();
}

const Matrix& Renderer::Space() const {
    return GetTransform().LocalToWorld();
}

Bounds Renderer::GetBounds() const {
    const Matrix& place = Space();
    const Bounds box = LocalBounds();
    const Vector3 x = place.axisX * box.size.x, y = place.axisY * box.size.y, z = place.axisZ * box.size.z;
    // Along each world axis the absolute shares of the three box edges add up. A box of size (4,
    // 2, 2) turned by 45 degrees about y reaches 4 * 0.71 + 2 * 0.71, about 4.24, along x and z,
    // and stays 2 high.
    const auto reach = [](float a, float b, float c) { return std::abs(a) + std::abs(b) + std::abs(c); };
    return {place.Point(box.center), {reach(x.x, y.x, z.x), reach(x.y, y.y, z.y), reach(x.z, y.z, z.z)}};
}

bool Renderer::IsVisible() const {
    if (!IsActive()) return false;
    const std::uint32_t layer = 1u << Owner().Layer();
    return std::ranges::any_of(Camera::All(), [&](const Camera* camera) {
        return (camera->LayerMask() & layer) != 0 && Frustum(camera->GetView()).Touches(Space(), LocalBounds());
    });
}

Color Renderer::MainColor() const {
    if (ownValues && ownValues->HasColor()) return ownValues->GetColor();
    return SharedMaterial() ? SharedMaterial()->GetColor() : Color::White();
}

void Renderer::Wear(Model& model, Instance& instance) const {
    const Material* material = SharedMaterial();
    const auto number = [&](std::string_view name) {
        if (ownValues && ownValues->HasNumber(name)) return ownValues->Number(name);
        return material ? material->Number(name) : 0;
    };
    const Texture* own = ownValues ? ownValues->MainTexture() : nullptr;
    model.texture = own ? own : material ? material->MainTexture() : nullptr;
    const Color color = MainColor();
    instance.color = Mesh::PackColor(color);
    instance.glow = Instance::Byte(number("glow"));
    instance.tint = Instance::Byte(number("tint"));
    // The stronger of the two wins: a colour with alpha 0.25 fades by at least 0.75, even if the
    // material's own fade is 0.
    instance.fade = Instance::Byte(std::max(number("fade"), 1 - color.a));
    model.isFaded = instance.fade > 0;
}

}  // namespace Engine
