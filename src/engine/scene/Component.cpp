/*
 * Forwards name, transform and scene to the owning object and hands enabling, routines and
 * disposables to what manages them. The forwarding needs the owner, which is set after
 * construction, so a constructor can't use it.
 */
#include "engine/scene/Component.h"

#include "engine/base/Error.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/RoutineRunner.h"

namespace Engine {

DEFINE_TYPE(Component, BASES(Object) FIELDS(enabled) CALLS(SetEnabled, StopRoutines))

Component::Component() = default;

const std::string& Component::Name() const {
    return owner->Name();
}
void Component::SetName(std::string name) {
    owner->SetName(std::move(name));
}
Transform& Component::GetTransform() const {
    return owner->GetTransform();
}
Scene* Component::GetScene() const {
    return owner->GetScene();
}

void Component::SetEnabled(bool value) {
    if (enabled == value) return;
    enabled = value;
    Lifecycle::EnabledChanged(*this);
}

RoutineHandle Component::Run(Routine routine) {
    if (IsDestroyed() || !owner->IsActive())
        throw InvalidOperationError("\"" + Name() + "\" isn't active and runs no routine");
    // Set before the routine begins: its first stretch runs at once and may already stop routines
    // or deactivate the object, and both skip a component without this flag.
    hasRoutines = true;
    return RoutineRunner::Run(std::move(routine), this);
}

void Component::StopRoutines() {
    if (hasRoutines) RoutineRunner::StopAll(Id());
}

const Disposable& Component::Own(const Disposable& disposable) {
    return owned.Add(disposable);
}

}  // namespace Engine
