#pragma once

#include <string>
#include <vector>

#include "engine/scene/Handle.h"

namespace Engine {

class SceneObject;

/// One open scene: a build index, a name and its root objects. Opening the same index again makes another Scene.
class Scene final : public Object {
public:
    DECLARE_TYPE(Scene)

    const std::string& Name() const override { return name; }
    void SetName(std::string value) override { name = std::move(value); }
    /// -1 for a scene made in code.
    int Index() const { return index; }
    /// False until its objects have been created.
    bool IsLoaded() const { return loaded; }
    const std::vector<SceneObject*>& Roots() const { return roots; }

private:
    friend class Lifecycle;
    friend class Scenes;

    std::string name;
    std::vector<SceneObject*> roots;
    int index = -1;
    bool loaded = false;
};

}  // namespace Engine
