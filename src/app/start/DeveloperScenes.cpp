#include "app/start/DeveloperScenes.h"

#include "app/loading/LoadingService.h"
#include "core/names/Literals.h"
#include "engine/assets/SceneFiles.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"

namespace Vrumble {

std::vector<std::string> DeveloperScenes::Names() {
    std::vector<std::string> names;
    for (const SceneFile& scene : ListSceneFiles())
        if (scene.index > Literals::SCENE::TUTORIAL.index) names.push_back(scene.name);
    return names;
}

void DeveloperScenes::OpenAtStart(const std::string& name) {
    // The last subscriber has the last word, and the tutorial has subscribed by now.
    Streams::From(LoadingService::Started())
        .First()
        .Subscribe([name](Unit) { LoadingService::Load(name, false); })
        .KeepForever();
}

}  // namespace Vrumble
