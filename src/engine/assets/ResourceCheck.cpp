/*
 * Tries out the resources by loading them and gathers the messages of the errors that come up. The
 * files go first, one by one, then the scenes, which are built and destroyed again. An error ends
 * only the check it came from.
 */
#include "engine/assets/ResourceCheck.h"

#include <algorithm>
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/assets/Label.h"
#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"

namespace Engine {
namespace {

void Check(const std::string& file) {
    if (file.ends_with(".md") || file.starts_with("Scenes/")) return;
    Assets::LoadFile(file);
    // Loading the file gives only its text; ReadLabel also looks up what each line names.
    if (file.starts_with("Labels/")) ReadLabel(std::filesystem::path(file).stem().string());
}

void CheckScene(int index) {
    for (SceneObject* root : ReadScene(index)) DestroyNow(root);
}

}  // namespace

std::vector<std::string> CheckResources() {
    std::vector<std::string> faults;
    const auto collect = [&](auto&& check) {
        try {
            check();
        } catch (const Error& error) {
            // Whatever shows a broken picture or shape fails with it, in the same words.
            if (std::ranges::find(faults, error.what()) == faults.end()) faults.emplace_back(error.what());
        }
    };
    for (const std::string& file : Assets::Files()) collect([&] { Check(file); });
    std::vector<SceneFile> scenes;
    // A fault in one scene's index leaves the list empty, so no scene is built in that run.
    collect([&] { scenes = ListSceneFiles(); });
    for (const SceneFile& scene : scenes) collect([&] { CheckScene(scene.index); });
    return faults;
}

}  // namespace Engine
