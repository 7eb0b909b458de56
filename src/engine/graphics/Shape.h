#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"

namespace Engine {

/// Shows a mesh, or some of its parts.
class Shape final : public Renderer {
    DECLARE_TYPE(Shape)
public:
    Mesh* GetMesh() const { return shape; }
    void SetMesh(Mesh* mesh);
    /// Shows that part alone, with its middle at the object's place, so that a wheel turns and debris tumbles. "" is
    /// the whole mesh.
    const std::string& Part() const { return part; }
    void SetPart(std::string name);
    /// What isn't shown of the whole: wheels that are objects of their own.
    const std::vector<std::string>& Without() const { return without; }
    void SetWithout(std::vector<std::string> parts);

    /// Shows the burnt-out form.
    bool IsWreck() const { return isWreck; }
    void SetWreck(bool value);

    Bounds LocalBounds() const override;

protected:
    bool Describe(Model& model, Instance& instance) const override;

private:
    Handle<Mesh> shape;
    std::string part;
    std::vector<std::string> without;
    bool isWreck = false;
};

}  // namespace Engine
