#pragma once

#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Engine {

/// A thing in a scene: a place, a tag, a layer, children and components. A template is the same thing outside
/// any scene; its hooks never run.
class SceneObject final : public Object {
public:
    DECLARE_TYPE(SceneObject)

    /// A new active object, at the root of the active scene or under the parent with an untouched local place.
    static SceneObject* Create(std::string name, Transform* parent = nullptr);

    const std::string& Name() const override { return name; }
    void SetName(std::string value) override { name = std::move(value); }
    const std::string& Tag() const { return tag; }
    void SetTag(std::string value) { tag = std::move(value); }
    /// 0 to 31.
    int Layer() const { return layer; }
    void SetLayer(int value);
    /// Raised after the layer has changed.
    Event<SceneObject&>& LayerChanged();

    /// The object's own flag. It is active in the hierarchy when its parents are, too.
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return activeInHierarchy; }
    void SetActive(bool value);

    /// Destroys the object at the end of the frame; for designer-bound calls.
    void Destroy();

    /// Null for a template.
    Scene* GetScene() const { return scene; }
    bool IsTemplate() const { return scene == nullptr; }
    Transform& GetTransform() const { return *transform; }

    /// Creates the component and runs its creation hook before it returns.
    template <class T>
    T* Add() {
        return static_cast<T*>(Add(TypeOf<T>()));
    }
    Component* Add(const TypeInfo& type);

    /// All components in the order they were added, the transform first.
    const std::vector<Component*>& Components() const { return components; }

    /// T is a component class or an interface. The first in component order, or null.
    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> GetAll() const;
    /// Depth first, beginning with this object. Inactive objects are passed over unless asked for.
    template <class T>
    T* GetInChildren(bool inactiveToo = false) const;
    template <class T>
    std::vector<T*> GetAllInChildren(bool inactiveToo = false) const;
    /// Upwards, beginning with this object.
    template <class T>
    T* GetInParents() const;

    /// Raised once, when the object is destroyed, also by the end of its scene.
    Event<>& Destroyed();

private:
    friend class Lifecycle;
    friend class Transform;

    explicit SceneObject(std::string name);

    template <class Visit>
    static bool Walk(const SceneObject& object, bool inactiveToo, Visit&& visit);

    std::string name;
    std::string tag = "Untagged";
    std::vector<Component*> components;
    Transform* transform = nullptr;  ///< the first component
    Scene* scene = nullptr;
    std::unique_ptr<Event<>> destroyed;
    std::unique_ptr<Event<SceneObject&>> layerChanged;
    std::uint8_t layer = 0;
    bool activeSelf = true;
    bool activeInHierarchy = false;
};

/// Where a copy goes. Without a parent it becomes a root of the active scene.
struct Placement {
    Transform* parent = nullptr;
    /// World place of the copy; without it, it keeps the local place of its source.
    bool atWorldPlace = false;
    Vector3 position;
    Quaternion rotation;

    Placement() = default;
    Placement(Transform* parent) : parent(parent) {}
    Placement(Vector3 position, Quaternion rotation = {}, Transform* parent = nullptr)
        : parent(parent), atWorldPlace(true), position(position), rotation(rotation) {}
};

/// Copies a template or a living object with its children: designer values included, references inside the tree
/// pointing into the copy, run-time state fresh. The copy is the last sibling, keeps the source's own active flag
/// and is called after it with "(Clone)".
SceneObject* Instantiate(const SceneObject& source, const Placement& placement = {});

/// Copies the component's whole object and returns the copy's same component.
Component* InstantiateComponent(const Component& source, const Placement& placement);
template <class T>
requires std::is_base_of_v<Component, T> T* Instantiate(const T& source, const Placement& placement = {}) {
    return static_cast<T*>(InstantiateComponent(source, placement));
}

/// Destroys a scene object with its children, or one component. Destroying twice is harmless, and so is null.
/// At the end of the frame; until then it lives and is still a child.
void Destroy(Object* object);
/// Destroys the object after that many seconds of game time.
void DestroyAfter(Object* object, float seconds);
/// Destroys the object before the call returns.
void DestroyNow(Object* object);

template <class T>
T* SceneObject::Get() const {
    for (Component* component : components) {
        if constexpr (std::is_final_v<T>) {
            if (&component->GetType() == &TypeOf<T>()) return static_cast<T*>(component);
        } else if (T* found = dynamic_cast<T*>(component)) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> result;
    for (Component* component : components)
        if (T* found = dynamic_cast<T*>(component)) result.push_back(found);
    return result;
}

template <class Visit>
bool SceneObject::Walk(const SceneObject& object, bool inactiveToo, Visit&& visit) {
    if (!inactiveToo && !object.IsActive()) return false;
    if (visit(object)) return true;
    for (const Transform* child : object.GetTransform().Children())
        if (Walk(child->Owner(), inactiveToo, visit)) return true;
    return false;
}

template <class T>
T* SceneObject::GetInChildren(bool inactiveToo) const {
    T* result = nullptr;
    Walk(*this, inactiveToo, [&](const SceneObject& object) { return (result = object.Get<T>()) != nullptr; });
    return result;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool inactiveToo) const {
    std::vector<T*> result;
    Walk(*this, inactiveToo, [&](const SceneObject& object) {
        for (Component* component : object.Components())
            if (T* found = dynamic_cast<T*>(component)) result.push_back(found);
        return false;
    });
    return result;
}

template <class T>
T* SceneObject::GetInParents() const {
    for (const Transform* place = transform; place; place = place->Parent())
        if (T* found = place->Owner().Get<T>()) return found;
    return nullptr;
}

template <class T>
T* Component::Get() const {
    return owner->Get<T>();
}
template <class T>
T* Component::GetInChildren(bool inactiveToo) const {
    return owner->GetInChildren<T>(inactiveToo);
}
template <class T>
T* Component::GetInParents() const {
    return owner->GetInParents<T>();
}

}  // namespace Engine
