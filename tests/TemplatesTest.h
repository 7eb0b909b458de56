#pragma once

#include <fstream>

#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "engine/ui/UiTest.h"

namespace Engine {

/// A screen whose objects are written as designers write them.
class TemplatesTest : public UiTest {
protected:
    /// Replaces the game's resources by what the test has written so far.
    SceneObject* WriteTemplate(const std::string& path, const std::string& json) {
        const std::filesystem::path file = resources / ("Prefabs/" + path + ".json");
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << json;
        Assets::SetRoot(resources.path);
        return Assets::Load<SceneObject>("Prefabs/" + path);
    }

    /// A copy on the canvas, or beside it when there is none.
    SceneObject& Make(const std::string& json) {
        return *Instantiate(*WriteTemplate("Made" + std::to_string(++made), json), &canvas);
    }
    template <class T>
    T& Make(const std::string& json) {
        return *Make(json).GetInChildren<T>(true);
    }

    TemporaryFolder resources;

private:
    int made = 0;
};

}  // namespace Engine
