/*
 * Keeps the list of open scenes, decides which one new roots join, and carries out loads and
 * unloads. Load activates a scene at once, while the async calls only queue an entry that Proceed
 * takes further, one step per call. Both ways of loading meet in Activate, and scenes on the list
 * end through End. Hooks and listeners may call back into this class at nearly any point, so
 * scenes are held by handles and checked again after such calls.
 */
#include "engine/scene/Scenes.h"

#include <algorithm>

#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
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
    // A handle, because the scene may end in another way before its turn comes; the operation then
    // still completes, with nothing to announce.
    Handle<Scene> scene;
};

struct SceneState {
    std::vector<Scene*> open;
    Handle<Scene> active;
    Handle<Scene> activating;  ///< stands in for the active one while its hooks run
    Handle<Scene> kept;        ///< holds what outlives the others
    std::vector<PendingLoad> loads;
    std::vector<PendingUnload> unloads;
    bool hasActivated = false;  ///< since `Proceed` was last asked
    Event<Scene&, LoadMode> loaded;
    Event<int> unloaded;
};

SceneState& Shared() {
    static FirstUse<SceneState> state;
    return state;
}

/// Raises ArgumentError when no scene has that index.
std::string NameOf(int index) {
    for (const SceneFile& file : ListSceneFiles())
        if (file.index == index) return file.name;
    throw ArgumentError("no scene has the index " + std::to_string(index));
}

void Announce(const std::vector<int>& unloaded) {
    for (const int index : unloaded) Shared().unloaded.RaiseGuarded(index);
}

/// How far a load gets before it activates.
constexpr float HeldProgress = 0.9f;

}  // namespace

void Scenes::Load(int index, LoadMode mode) {
    // The file is read before Activate ends anything, so an error raised by ReadScene leaves the
    // open scenes as they were.
    Activate(index, ReadScene(index), mode);
}

std::shared_ptr<SceneOperation> Scenes::LoadAsync(int index, LoadMode mode) {
    // Called only for its error, so that a wrong index is raised to the caller and not later,
    // inside Proceed.
    NameOf(index);
    auto operation = std::make_shared<SceneOperation>();
    Shared().loads.push_back({operation, index, mode});
    return operation;
}

std::shared_ptr<SceneOperation> Scenes::UnloadAsync(int index) {
    SceneState& state = Shared();
    for (Scene* scene : state.open) {
        // Scenes already waiting to unload are passed over. With two open scenes of index 3, a
        // second call takes the other one, and a third raises the error.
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

bool Scenes::Proceed() {
    SceneState& state = Shared();
    // Whatever is asked for while these finish waits for the next frame.
    for (const PendingUnload& pending : std::exchange(state.unloads, {})) {
        // A scene loaded alone may have replaced it meanwhile.
        if (Scene* scene = pending.scene; scene && End(*scene)) Announce({scene->index});
        pending.operation->progress = 1;
        pending.operation->done = true;
        pending.operation->Completed.RaiseGuarded(*pending.operation);
    }

    for (PendingLoad& pending : std::exchange(state.loads, {})) {
        // Reading and activating take separate calls of Proceed: the first reads the file and
        // queues the load again, a later one activates it. That leaves the caller time to hold the
        // activation. A load whose reading fails is not queued again.
        if (!pending.isRead) {
            Guarded([&] {
                pending.roots = ReadScene(pending.index);
                pending.isRead = true;
            });
            pending.operation->progress = HeldProgress;
            pending.operation->failed = !pending.isRead;
            if (pending.isRead) state.loads.push_back(std::move(pending));
            continue;
        }
        if (!pending.operation->activationAllowed) {
            // The list was emptied before the loop, so a held load joins the next round and is not
            // met again in this one.
            state.loads.push_back(std::move(pending));
            continue;
        }
        Activate(pending.index, pending.roots, pending.mode);
        pending.operation->progress = 1;
        pending.operation->done = true;
        pending.operation->Completed.RaiseGuarded(*pending.operation);
    }
    // Reports and clears the flag in one step; activations made directly by Load count as well.
    return std::exchange(state.hasActivated, false);
}

void Scenes::Activate(int index, const std::vector<SceneObject*>& roots, LoadMode mode) {
    SceneState& state = Shared();
    auto* scene = new Scene();
    scene->index = index;
    scene->name = NameOf(index);
    std::vector<int> ended;
    // The new scene joins the list only afterwards, or EndAll would end it together with the old
    // ones.
    if (mode == LoadMode::Alone) ended = EndAll();
    state.open.push_back(scene);
    if (!state.active) state.active = scene;
    // While the hooks run, new roots join this scene even if another stays the active one, as with
    // Beside. The former value is kept because a hook may load a scene itself and so nest these
    // calls.
    const Handle<Scene> outer = std::exchange(state.activating, scene);
    // Told only now, so that whatever the listeners make has a scene to belong to.
    Announce(ended);

    Time::sceneLoadedAt = Time::Now();
    // Listeners and hooks may have gone on to yet another scene.
    if (scene->IsDestroyed()) {
        // These trees never entered a scene, so no scene's end would take them along.
        for (SceneObject* root : roots) DestroyNow(root);
    } else {
        Lifecycle::Enter(*scene, roots);
    }
    state.activating = outer;
    state.hasActivated = true;
    // The hooks run by Enter may have ended the scene as well; then it is neither marked as loaded
    // nor announced.
    if (scene->IsDestroyed()) return;
    scene->loaded = true;
    state.loaded.RaiseGuarded(*scene, mode);
}

bool Scenes::End(Scene& scene) {
    SceneState& state = Shared();
    scene.loaded = false;  // tells the hooks of its objects that it is closing
    Lifecycle::End(scene);
    // A hook run by Lifecycle::End may have ended this same scene through a nested call, which has
    // then already taken it off the list.
    if (std::erase(state.open, &scene) == 0) return false;
    // If the active scene was the one that ended, the one open longest takes its place.
    if (!state.active && !state.open.empty()) state.active = state.open.front();
    return true;
}

std::vector<int> Scenes::EndAll() {
    std::vector<int> indices;
    // Goes from the newest scene to the oldest and asks for the list anew each time, since hooks
    // may open or end scenes. The index can still be read after End because destroyed objects keep
    // their memory until Bury.
    while (!Open().empty())
        if (Scene& scene = *Open().back(); End(scene)) indices.push_back(scene.index);
    return indices;
}

Scene* Scenes::Active() {
    const SceneState& state = Shared();
    return state.activating ? state.activating : state.active;
}

Scene& Scenes::ActiveOrNew() {
    Scene* active = Active();
    return active ? *active : *Create("Untitled");
}

void Scenes::SetActive(Scene& scene) {
    Shared().active = &scene;
    // Otherwise a call from a hook would have no effect until the activation is over, as Active
    // prefers the activating scene.
    Shared().activating = nullptr;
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
    SceneState& state = Shared();
    auto* scene = new Scene();
    scene->name = std::move(name);
    scene->loaded = true;
    state.open.push_back(scene);
    if (!state.active) state.active = scene;
    return scene;
}

void Scenes::CloseAll() {
    Announce(EndAll());
    EndAll();  // the listeners may have made something
    // The kept scene is not on the open list, so EndAll has left it alone. It goes last, and Bury
    // then frees everything that was destroyed.
    if (Scene* kept = Shared().kept) Lifecycle::End(*kept);
    Lifecycle::Bury();
}

void Scenes::Keep(SceneObject& object) {
    SceneState& state = Shared();
    if (object.GetTransform().Parent()) throw ArgumentError("\"" + object.Name() + "\" is no root and can't be kept");
    if (!state.kept) {
        auto* scene = new Scene();
        scene->name = "Kept";
        scene->loaded = true;
        // It is not added to the open list, which is what spares it when a scene loaded alone
        // replaces the others. Searched has to add it by hand.
        state.kept = scene;
    }
    // Only roots get this far, and a root's local place is its world place, so nothing needs
    // converting.
    Lifecycle::Move(object.GetTransform(), nullptr, state.kept, false);
}

std::vector<Scene*> Scenes::Searched() {
    SceneState& state = Shared();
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
