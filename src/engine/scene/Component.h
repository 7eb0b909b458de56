#pragma once

#include <cstdint>

#include "engine/events/Disposable.h"
#include "engine/scene/Object.h"

namespace Engine {

class Routine;
class RoutineHandle;
class Scene;
class SceneObject;
class Transform;

/// A part of a scene object; all behaviour of the game is made of these.
///
/// The hooks come in this order:
/// 1. `OnCreate`  inside the call that made it, once its whole tree or scene has its fields and references;
///                for an inactive object, at its first activation
/// 2. `OnEnable`  whenever it becomes active: its object active in the hierarchy and itself enabled
/// 3. `OnStart`   once, before its first step of any kind, after all creations of its batch
/// 4. `OnPhysicsStep`, `OnFrame`, `OnLateFrame`   while it is active
/// 5. `OnDisable` whenever it stops being active, also right before its end
/// 6. `OnDestroy` its object's other components still work
/// An exception that leaves a hook goes to the console and ends that hook only.
///
/// Hooks are protected in every class: the engine reads from the type which ones it overrides.
class Component : public Object {
public:
    DECLARE_TYPE(Component)

    const std::string& Name() const override;
    void SetName(std::string name) override;

    SceneObject& Owner() const { return *owner; }
    Transform& GetTransform() const;
    Scene* GetScene() const;

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    /// Created, enabled, and its object active in the hierarchy.
    bool IsActive() const { return active; }

    /// Look-ups begin with the own object. Include SceneObject.h to use them.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetInChildren(bool inactiveToo = false) const;
    template <class T>
    T* GetInParents() const;

    /// Runs the routine at once up to its first wait. It ends with this component or when the object is
    /// deactivated, not when only the component is disabled.
    RoutineHandle Run(Routine routine);
    void StopRoutines();

    /// Ends the disposable when this component is destroyed. Returns its argument.
    const Disposable& Own(const Disposable& disposable);

protected:
    Component();

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnPhysicsStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    /// The object's or a parent's parent is about to change, has changed.
    virtual void OnParentChanging() {}
    virtual void OnParentChanged() {}

private:
    friend class Lifecycle;
    friend class SceneObject;

    enum class Stage : std::uint8_t { Made, Created, Ended };

    SceneObject* owner = nullptr;
    DisposableSet owned;
    std::uint32_t steps[3] = {};  ///< places in the lists of physics, frame and late hooks, plus one
    bool enabled = true;
    bool active = false;  ///< OnEnable has run, OnDisable has not
    bool awaitsStart = false;
    bool started = false;
    bool hasRoutines = false;
    Stage stage = Stage::Made;
};

}  // namespace Engine
