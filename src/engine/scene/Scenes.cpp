#include "engine/scene/Scenes.h"

#include <algorithm>

#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/scene/Lifecycle.h"
#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Scene, BASES(Object))

namespace {

struct PendingLoad {
    std::shared_ptr<SceneOperation> operation;
    int index = -1;
    LoadMode mode = LoadMode::Alone;
    bool isRead = false;
    std::vector<SceneObject*> roots;
};

struct PendingUnload {
    std::shared_ptr<SceneOperation> operation;
    Handle<Scene> scene;
};

struct State {
    std::vector<Scene*> open;
    Handle<Scene> active;
    Handle<Scene> kept;  ///< holds what outlives the others
    std::vector<PendingLoad> loads;
    std::vector<PendingUnload> unloads;
    Event<Scene&, LoadMode> loaded;
    Event<int> unloaded;
};

State& Shared() {
    static auto& state = *new State();
    return state;
}

/// Raises ArgumentError when no scene has that index.
std::string NameOf(int index) {
    for (const SceneFile& file : ListSceneFiles())
        if (file.index == index) return file.name;
    throw ArgumentError("no scene has the index " + std::to_string(index));
}

/// How far a load gets before it activates.
constexpr float heldProgress = 0.9f;

}  // namespace

void Scenes::Load(int index, LoadMode mode) {
    auto* scene = new Scene();
    scene->index = index;
    scene->name = NameOf(index);
    Activate(*scene, ReadScene(index), mode);
}

std::shared_ptr<SceneOperation> Scenes::LoadAsync(int index, LoadMode mode) {
    NameOf(index);
    auto operation = std::make_shared<SceneOperation>();
    Shared().loads.push_back({operation, index, mode});
    return operation;
}

std::shared_ptr<SceneOperation> Scenes::UnloadAsync(int index) {
    State& state = Shared();
    for (Scene* scene : state.open) {
        const bool isLeaving = std::ranges::any_of(
            state.unloads, [&](const PendingUnload& pending) { return pending.scene.Get() == scene; });
        if (scene->index == index && !isLeaving) return UnloadAsync(*scene);
    }
    throw ArgumentError("no scene of index " + std::to_string(index) + " is open");
}

std::shared_ptr<SceneOperation> Scenes::UnloadAsync(Scene& scene) {
    auto operation = std::make_shared<SceneOperation>();
    Shared().unloads.push_back({operation, &scene});
    return operation;
}

void Scenes::Proceed() {
    State& state = Shared();
    // Whatever is asked for while these finish waits for the next frame.
    for (const PendingUnload& pending : std::exchange(state.unloads, {})) {
        // A scene loaded alone may have replaced it meanwhile.
        if (Scene* scene = pending.scene) Close(*scene);
        pending.operation->progress = 1;
        pending.operation->done = true;
        Guarded([&] { pending.operation->Completed.Raise(*pending.operation); });
    }

    for (PendingLoad& pending : std::exchange(state.loads, {})) {
        if (!pending.isRead) {
            Guarded([&] {
                pending.roots = ReadScene(pending.index);
                pending.isRead = true;
            });
            pending.operation->progress = heldProgress;
            if (pending.isRead) state.loads.push_back(std::move(pending));
            continue;
        }
        if (!pending.operation->activationAllowed) {
            state.loads.push_back(std::move(pending));
            continue;
        }
        auto* scene = new Scene();
        scene->index = pending.index;
        scene->name = NameOf(pending.index);
        Activate(*scene, pending.roots, pending.mode);
        pending.operation->progress = 1;
        pending.operation->done = true;
        Guarded([&] { pending.operation->Completed.Raise(*pending.operation); });
    }
}

void Scenes::Activate(Scene& scene, const std::vector<SceneObject*>& roots, LoadMode mode) {
    State& state = Shared();
    if (mode == LoadMode::Alone)
        while (!state.open.empty()) Close(*state.open.back());
    const Handle<Scene> before = state.active;
    state.open.push_back(&scene);
    state.active = &scene;
    Time::sceneLoadedAt = Time::Now();
    Lifecycle::Enter(scene, roots);
    scene.loaded = true;
    if (before) state.active = before;
    Guarded([&] { state.loaded.Raise(scene, mode); });
}

void Scenes::Close(Scene& scene) {
    State& state = Shared();
    const int index = scene.index;
    Lifecycle::End(scene);
    std::erase(state.open, &scene);
    if (!state.active && !state.open.empty()) state.active = state.open.front();
    Guarded([&] { state.unloaded.Raise(index); });
}

Scene* Scenes::Active() {
    return Shared().active;
}

Scene& Scenes::ActiveOrNew() {
    Scene* active = Active();
    return active ? *active : *Create("Untitled");
}

void Scenes::SetActive(Scene& scene) {
    Shared().active = &scene;
}

const std::vector<Scene*>& Scenes::Open() {
    return Shared().open;
}

Scene* Scenes::Find(std::string_view name) {
    const auto& open = Open();
    const auto found =
        std::ranges::find(open, name, [](const Scene* scene) -> std::string_view { return scene->name; });
    return found == open.end() ? nullptr : *found;
}

Scene* Scenes::Create(std::string name) {
    State& state = Shared();
    auto* scene = new Scene();
    scene->name = std::move(name);
    scene->loaded = true;
    state.open.push_back(scene);
    if (!state.active) state.active = scene;
    return scene;
}

void Scenes::CloseAll() {
    State& state = Shared();
    while (!state.open.empty()) Close(*state.open.back());
    if (Scene* kept = state.kept) Lifecycle::End(*kept);
    Lifecycle::Bury();
}

void Scenes::Keep(SceneObject& object) {
    State& state = Shared();
    if (object.GetTransform().Parent()) throw ArgumentError("\"" + object.Name() + "\" is no root and can't be kept");
    if (!state.kept) {
        auto* scene = new Scene();
        scene->name = "Kept";
        scene->loaded = true;
        state.kept = scene;
    }
    Lifecycle::Move(object.GetTransform(), nullptr, state.kept, false);
}

std::vector<Scene*> Scenes::Searched() {
    State& state = Shared();
    std::vector<Scene*> result = state.open;
    if (Scene* kept = state.kept) result.push_back(kept);
    return result;
}

Event<Scene&, LoadMode>& Scenes::Loaded() {
    return Shared().loaded;
}
Event<int>& Scenes::Unloaded() {
    return Shared().unloaded;
}

}  // namespace Engine
