#pragma once

#include <concepts>

#include "core/Vrumble.h"
#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

template <class T = SceneObject>
class ITemplateSpawner {
public:
    virtual ~ITemplateSpawner() = default;
    virtual T* CurrentTemplate() const = 0;
    virtual Vector3 SpawnOffset() const = 0;
};

/// Base of components that place copies of a template. T is SceneObject, or a component whose whole object is copied.
template <class T>
class ObjectTemplateSpawner : public Component, public ITemplateSpawner<T> {
    REFLECT_CLASS(ObjectTemplateSpawner, BASES(Component) FIELDS(currentTemplate, spawnOffset))

    T* CurrentTemplate() const override { return currentTemplate; }
    Vector3 SpawnOffset() const override { return spawnOffset; }

    /// A copy below `t`, at its place moved by the offset. Without `t` it says so in the console and becomes a root.
    virtual T* InstantiateCurrentTemplate(Transform* t) {
        const T* source = CurrentTemplate();
        if (!source) throw NullReferenceError(Name() + " has no template to spawn");
        if (t) return Instantiate(*source, Placement(t->Position() + SpawnOffset(), t->Rotation(), t));
        const Transform* parent = GetTransform().Parent();
        Log::Console(Format("transform to spawn at {0} / {1} is null!", parent ? parent->Name() : "", Name()));
        return Instantiate(*source);
    }

protected:
    ObjectTemplateSpawner() = default;

private:
    Handle<T> currentTemplate;
    Vector3 spawnOffset;
};

/// For a template that is known by its component.
template <std::derived_from<Component> T>
using ComponentTemplateSpawner = ObjectTemplateSpawner<T>;

}  // namespace Vrumble
