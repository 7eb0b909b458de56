#pragma once

#include <string>
#include <vector>

#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Engine-internal: builds scene objects without waking them, brings them to life, steps them and ends them.
/// The public classes and the readers of designer data stand on it; the game never calls it.
class Lifecycle {
public:
    // Building: nothing here runs a hook or needs a scene.

    /// An object in no scene. `transformType` names a class derived from Transform, null is the plain one.
    static SceneObject* MakeObject(std::string name, const TypeInfo* transformType = nullptr);
    static Component* MakeComponent(SceneObject& object, const TypeInfo& type);
    /// Makes it the last child; the local place stays as it is.
    static void Adopt(Transform& parent, Transform& child);
    static void SetActiveFlag(SceneObject& object, bool active) { object.activeSelf = active; }
    /// A copy in no scene, with the source's own name.
    static SceneObject* CopyTree(const SceneObject& source);

    // ---- Living

    static Component* AddComponent(SceneObject& object, const TypeInfo& type);
    /// Puts trees built outside any scene into one, or one of them under a parent there, and runs their hooks.
    static void Enter(Scene& scene, const std::vector<SceneObject*>& roots);
    static void Enter(Transform& parent, SceneObject& object);
    /// Creates, enables and disables what the object's active flags ask for, in the whole tree.
    static void ActivityChanged(SceneObject& object);
    static void EnabledChanged(Component& component);
    /// Moves a living tree; a null parent makes it a root of the scene.
    static void Move(Transform& child, Transform* parent, Scene* scene, bool keepWorldPlace);
    /// Limits the index to the places there are.
    static void Reorder(Transform& transform, int index);

    // ---- Ending

    static void Doom(Object& object);
    static void Doom(Object& object, float seconds);
    static void End(Object& object);
    /// Ends everything in the scene, then the scene itself.
    static void End(Scene& scene);

    // ---- The frame's share

    static void RunStarts();
    static void RunPhysicsHooks();
    static void RunFrameHooks();
    static void RunLateHooks();
    static void EndDoomed();
    /// Frees what was destroyed. Only where no hook can be on the stack.
    static void Bury();

private:
    static void CreateAndEnable(std::vector<Component*> components);
    static void JoinSteps(Component& component);
    static void LeaveSteps(Component& component);
    static void UpdateActivity(Component& component);
    static void SetHierarchy(SceneObject& object, Scene* scene, bool parentActive, std::vector<Component*>& changed);
    static void CollectTree(SceneObject& object, std::vector<SceneObject*>& objects);
    static void EndObject(SceneObject& object);
    static void EndComponent(Component& component);
    static void Retire(Component& component);
    static void Detach(SceneObject& object);
    static void Notify(SceneObject& object, std::uint32_t hook, void (Component::*call)());
};

}  // namespace Engine
