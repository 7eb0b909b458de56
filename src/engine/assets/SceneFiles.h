#pragma once

#include <string>
#include <vector>

namespace Engine {

class SceneObject;

/// One file under `Scenes/`.
struct SceneFile {
    int index = 0;     ///< the build index; no two scenes share one
    std::string name;  ///< the file's, without extension
};

/// Every scene, by index. Raises DataError for a file without an index of its own.
std::vector<SceneFile> ListSceneFiles();

/// The scene's root objects with all that is in them, in no scene yet: every field and reference is in place, and no
/// hook has run. The caller owns them. Raises ArgumentError when no scene has that index.
std::vector<SceneObject*> ReadScene(int index);

}  // namespace Engine
