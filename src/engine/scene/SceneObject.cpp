/*
 * Covers the public side of making, changing, copying and destroying scene objects; the work on
 * trees and hooks is passed on to Lifecycle. Objects and copies are first built outside any scene
 * and then entered under a parent or at the root of the active scene, which is when their hooks
 * run.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace Engine {

DEFINE_TYPE(SceneObject, BASES(Object) CALLS(SetActive, SetTag, SetLayer, Destroy))

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}

SceneObject* SceneObject::Create(std::string name, Transform* parent) {
    SceneObject* object = Lifecycle::MakeObject(std::move(name));
    if (parent) {
        Lifecycle::Enter(*parent, *object);
    } else {
        Lifecycle::Enter(Scenes::ActiveOrNew(), {object});
    }
    return object;
}

void SceneObject::SetLayer(int value) {
    if (value < 0 || value > 31) throw OutOfRangeError("layer", "layers go from 0 to 31");
    if (layer == value) return;
    layer = static_cast<std::uint8_t>(value);
    // The event is made on the first call of LayerChanged, so a null pointer means that nobody has
    // ever asked to listen.
    if (layerChanged) layerChanged->Raise(*this);
}

Event<SceneObject&>& SceneObject::LayerChanged() {
    if (!layerChanged) layerChanged = std::make_unique<Event<SceneObject&>>();
    return *layerChanged;
}

Event<>& SceneObject::Destroyed() {
    if (!destroyed) destroyed = std::make_unique<Event<>>();
    return *destroyed;
}

void SceneObject::SetActive(bool value) {
    // Setting the same value again must not send the tree through another round of enabling and
    // disabling.
    if (activeSelf == value) return;
    activeSelf = value;
    Lifecycle::ActivityChanged(*this);
}

Component* SceneObject::Add(const TypeInfo& type) {
    if (IsDestroyed()) throw InvalidOperationError("\"" + name + "\" is destroyed and takes no component");
    return Lifecycle::AddComponent(*this, type);
}

void SceneObject::Destroy() {
    Engine::Destroy(this);
}

namespace {

/// Names the copy, puts it in its place and runs its hooks.
void Settle(SceneObject& copy, const Placement& placement) {
    copy.SetName(copy.Name() + "(Clone)");
    Transform* parent = placement.parent;
    // The place is set before Enter, so the creation hooks already find the copy where it belongs.
    // A world place is turned into the parent's space, since only local values are stored; for a
    // root the two are the same.
    if (placement.atWorldPlace) {
        Transform& transform = copy.GetTransform();
        transform.SetLocalPosition(parent ? parent->ToLocal(placement.position) : placement.position);
        transform.SetLocalRotation(parent ? parent->Rotation().Inverse() * placement.rotation : placement.rotation);
    }
    if (parent) {
        Lifecycle::Enter(*parent, copy);
    } else {
        Lifecycle::Enter(Scenes::ActiveOrNew(), {&copy});
    }
}

}  // namespace

SceneObject* Instantiate(const SceneObject& source, const Placement& placement) {
    SceneObject* copy = Lifecycle::CopyTree(source);
    Settle(*copy, placement);
    return copy;
}

Component* InstantiateComponent(const Component& source, const Placement& placement) {
    const auto& components = source.Owner().Components();
    // The copy is searched by position, not by type, because an object may hold several components
    // of one type. This relies on CopyTree keeping the component order.
    const auto index = std::ranges::find(components, &source) - components.begin();
    SceneObject* copy = Lifecycle::CopyTree(source.Owner());
    // Found before the hooks run, which may add and take away components.
    Component* result = copy->Components()[index];
    Settle(*copy, placement);
    return result;
}

void Destroy(Object* object) {
    if (object) Lifecycle::Doom(*object);
}

void DestroyAfter(Object* object, float seconds) {
    if (object) Lifecycle::Doom(*object, seconds);
}

void DestroyNow(Object* object) {
    if (object) Lifecycle::End(*object);
}

}  // namespace Engine
