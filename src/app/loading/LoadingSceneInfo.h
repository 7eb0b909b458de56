#pragma once

#include <memory>
#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

/// A scene to load, and how.
class LoadingSceneInfo {
public:
    explicit LoadingSceneInfo(int index, LoadMode mode = LoadMode::Alone) : index(index), loadMode(mode) {}
    /// Raises ArgumentError when there is no scene of that name.
    explicit LoadingSceneInfo(std::string name);

    int Index() const { return index; }
    /// "" when it was given by its index.
    const std::string& Name() const { return name; }
    LoadMode LoadingMode() const { return loadMode; }
    void SetLoadingMode(LoadMode value) { loadMode = value; }
    bool LeadsToLoadingScene() const { return index == 0; }

    // A scene that opens beside others becomes the active one.

    void Load() const;
    std::shared_ptr<SceneOperation> LoadAsync() const;
    std::shared_ptr<SceneOperation> UnloadAsync() const;

private:
    int index = 0;
    std::string name;
    LoadMode loadMode = LoadMode::Alone;
};

}  // namespace Vrumble
