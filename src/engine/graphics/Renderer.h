#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/graphics/Material.h"
#include "engine/math/Bounds.h"
#include "engine/scene/Component.h"
#include "engine/scene/TransformFollower.h"

namespace Engine {

class DrawList;
struct Instance;
struct Matrix;
struct Model;

/// Something that cameras see.
class Renderer : public Component, private TransformFollower {
    DECLARE_TYPE(Renderer)
public:
    ~Renderer() override;

    /// What it wears, shared with others: a change shows on all of them. The first one is the main one.
    const std::vector<Handle<Material>>& SharedMaterials() const { return materials; }
    void SetSharedMaterials(std::vector<Handle<Material>> value);
    Material* SharedMaterial() const { return materials.empty() ? nullptr : materials.front().Get(); }
    void SetSharedMaterial(Material* material);

    /// Copies of its own, made when they are first asked for; a plain one when it had none. They end with it.
    std::vector<Material*> Materials();
    /// The first of them.
    Material* GetMaterial();

    /// Values of this object alone. What they have wins over the material; null when there are none.
    const MaterialValues* OwnValues() const { return ownValues.get(); }
    void SetOwnValues(const MaterialValues& values);
    void ClearOwnValues();

    /// Whether the sun's light stops at it.
    bool CastsShadow() const { return castsShadow; }
    void SetCastsShadow(bool value);

    /// The box around it in its own space, which is that of its object unless it says otherwise.
    virtual Bounds LocalBounds() const = 0;
    virtual const Matrix& Space() const;
    /// The box along the world's axes.
    Bounds GetBounds() const;

    /// Whether any active camera has it in view. The processor answers, with or without a picture.
    bool IsVisible() const;

protected:
    Renderer();

    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    /// Subclasses call it when their bounds or their looks have changed.
    void Changed();

    /// Tells the one model that it shows, and how. False when it shows none, or collects what it draws by itself.
    virtual bool Describe(Model& model, Instance& instance) const = 0;
    /// Adds what it draws to a picture that has it in view.
    virtual void Collect(DrawList&) const {}
    /// Puts on what its material and own values say.
    void Wear(Model& model, Instance& instance) const;
    /// The colour that they give; white without any.
    Color MainColor() const;

private:
    friend class RendererIndex;
    friend class DrawList;

    void OnMoved() override;
    /// Replaces it by a copy unless it is one that was made here.
    void MakeOwn(Handle<Material>& material);
    void DropCopies();

    std::vector<Handle<Material>> materials;
    bool castsShadow = true;

    std::vector<Handle<Material>> copies;  ///< made for it alone
    std::unique_ptr<MaterialValues> ownValues;
    std::uint32_t place = 0;  ///< in the index, while it is active
    Disposable layerChange;
};

}  // namespace Engine
