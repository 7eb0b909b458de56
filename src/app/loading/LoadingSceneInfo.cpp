/*
 * Turns a scene's name or index into load and unload operations. A name is resolved to its index
 * once, on construction, and the operations use the index alone. A scene loaded beside others is
 * made active by a one-time subscription.
 */
#include "app/loading/LoadingSceneInfo.h"

#include <algorithm>

#include "app/loading/LoadingService.h"
#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"
#include "engine/platform/Application.h"

namespace Vrumble {
namespace {

int FindIndex(const std::string& name) {
    const std::vector<SceneFile> scenes = ListSceneFiles();
    const auto found = std::ranges::find(scenes, name, &SceneFile::name);
    if (found == scenes.end()) throw ArgumentError("there is no scene '" + name + "'");
    return found->index;
}

void MakeActiveWhenLoaded(int index) {
    // The handler shares its own subscription, so that it can end it after the one matching scene.
    const auto subscription = std::make_shared<Disposable>();
    *subscription = Scenes::Loaded().Subscribe([subscription, index](Scene& scene, LoadMode) {
        if (scene.Index() != index) return;
        Scenes::SetActive(scene);
        subscription->Dispose();
    });
}

}  // namespace

// `index` is declared before `name`, so FindIndex reads the argument before it is moved from.
LoadingSceneInfo::LoadingSceneInfo(std::string name) : index(FindIndex(name)), name(std::move(name)) {}

void LoadingSceneInfo::Load() const {
    // Subscribed first, in case the scene is reported before Load returns.
    if (loadMode == LoadMode::Beside) MakeActiveWhenLoaded(index);
    Scenes::Load(index, loadMode);
}

std::shared_ptr<SceneOperation> LoadingSceneInfo::LoadAsync() const {
    std::shared_ptr<SceneOperation> loading = Scenes::LoadAsync(index, loadMode);
    // Subscribed only after LoadAsync succeeded, so a throw leaves no handler waiting.
    if (loadMode == LoadMode::Beside) MakeActiveWhenLoaded(index);
    return loading;
}

std::shared_ptr<SceneOperation> LoadingSceneInfo::UnloadAsync() const {
    std::shared_ptr<SceneOperation> unloading = Scenes::UnloadAsync(index);
    if (LoadingService::EnableUnloadResources())
        unloading->Completed.Subscribe([](SceneOperation&) { Application::ReturnFreeMemory(); }).KeepForever();
    return unloading;
}

}  // namespace Vrumble
