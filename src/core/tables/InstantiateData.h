#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// Where a created object goes; position and rotation are those in the world. Arguments that say more about the object
/// implement it, too.
class IInstantiateData {
public:
    virtual ~IInstantiateData() = default;
    virtual Vector3 Position() const = 0;
    virtual Quaternion Rotation() const = 0;
    /// Null for none.
    virtual Transform* Parent() const = 0;

    /// A copy of a scene object, or of a component's object, at this place.
    template <class T>
    T* Instantiate(const T& original) const {
        return Engine::Instantiate(original, Placement(Position(), Rotation(), Parent()));
    }
};

class InstantiateData final : public IInstantiateData {
public:
    InstantiateData() = default;
    InstantiateData(Vector3 position, Quaternion rotation, Transform* parent)
        : position(position), rotation(rotation), parent(parent) {}

    Vector3 Position() const override { return position; }
    Quaternion Rotation() const override { return rotation; }
    Transform* Parent() const override { return parent; }

private:
    Vector3 position;
    Quaternion rotation;
    Handle<Transform> parent;
};

/// The place where it is.
inline InstantiateData GetInstantiateData(const Transform& source) {
    return {source.Position(), source.Rotation(), source.Parent()};
}
inline InstantiateData GetInstantiateData(const Component& source) {
    return GetInstantiateData(source.GetTransform());
}

/// Moves it there and returns it.
inline Transform& Apply(Transform& source, const IInstantiateData& data) {
    source.SetParent(data.Parent());
    source.SetPositionAndRotation(data.Position(), data.Rotation());
    return source;
}
template <class T>
T& ApplyTransformData(T& component, const IInstantiateData& data) {
    Apply(component.GetTransform(), data);
    return component;
}

}  // namespace Vrumble
