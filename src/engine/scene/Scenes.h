#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/events/Event.h"
#include "engine/scene/Scene.h"

namespace Engine {

enum class LoadMode {
    Alone,   ///< replaces every open scene when it activates
    Beside,  ///< joins the open ones
};

/// A scene switch under way. Shared by whoever started it and the engine.
class SceneOperation {
public:
    /// 0 to 1; stops at 0.9 while the activation is held.
    float Progress() const { return progress; }
    bool IsDone() const { return done; }
    /// The scene's file can't be read, which the console has heard. The load never completes.
    bool HasFailed() const { return failed; }

    /// Set false right after the start call to keep the scene from activating. Unloads ignore it.
    void AllowActivation(bool value) { activationAllowed = value; }
    bool IsActivationAllowed() const { return activationAllowed; }
    /// Raised once, after `Scenes::Loaded` or `Scenes::Unloaded`.
    Event<SceneOperation&> Completed;

private:
    friend class Scenes;

    float progress = 0;
    bool done = false;
    bool failed = false;
    bool activationAllowed = true;
};

/// The open scenes. Their files lie in `resources/Scenes/`, each with its build index.
class Scenes {
public:
    /// Loads before the call returns. Raises ArgumentError when no scene has that index or name.
    static void Load(int index, LoadMode mode = LoadMode::Alone);
    static std::shared_ptr<SceneOperation> LoadAsync(int index, LoadMode mode = LoadMode::Alone);
    /// Unloads the open scene that the call names, even when another of the same index opens meanwhile.
    /// Raises ArgumentError when none is open.
    static std::shared_ptr<SceneOperation> UnloadAsync(int index);
    static std::shared_ptr<SceneOperation> UnloadAsync(Scene& scene);

    /// The scene that new root objects join: the one being activated, else the one set, never null while any is open.
    static Scene* Active();
    static void SetActive(Scene& scene);
    static const std::vector<Scene*>& Open();
    static Scene* Find(std::string_view name);

    /// The active scene; an empty one is opened when there is none.
    static Scene& ActiveOrNew();

    /// An empty scene made in code, open at once. Tests use it.
    static Scene* Create(std::string name);

    /// Ends every scene and whatever was kept, with all hooks. The last thing that the program does with them.
    static void CloseAll();

    /// The object outlives scene changes; it has to be a root.
    static void Keep(SceneObject& object);

    /// First or all of a class or interface in every open scene. Inactive objects are passed over unless asked for.
    template <class T>
    static T* FindFirst(bool inactiveToo = false);
    template <class T>
    static std::vector<T*> FindAll(bool inactiveToo = false);

    static Event<Scene&, LoadMode>& Loaded();
    /// Tells the build index, after the scene's objects are gone.
    static Event<int>& Unloaded();

private:
    friend class Frame;

    /// Takes the pending loads and unloads a step further. True when a scene was activated since the last call.
    static bool Proceed();
    /// The open scenes, and the one that keeps what outlives them.
    static std::vector<Scene*> Searched();
    static void Activate(int index, const std::vector<SceneObject*>& roots, LoadMode mode);
    /// False when a hook of its objects has led to the same end, and so has announced it.
    static bool End(Scene& scene);
    /// Returns the build indices whose end has to be announced.
    static std::vector<int> EndAll();
};

}  // namespace Engine

#include "engine/scene/SceneObject.h"

namespace Engine {

template <class T>
T* Scenes::FindFirst(bool inactiveToo) {
    for (const Scene* scene : Searched())
        for (const SceneObject* root : scene->Roots())
            if (T* found = root->GetInChildren<T>(inactiveToo)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> Scenes::FindAll(bool inactiveToo) {
    std::vector<T*> result;
    for (const Scene* scene : Searched())
        for (const SceneObject* root : scene->Roots())
            for (T* found : root->GetAllInChildren<T>(inactiveToo)) result.push_back(found);
    return result;
}

}  // namespace Engine
