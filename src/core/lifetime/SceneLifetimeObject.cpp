/*
 * Turns the end of a per-scene component into events. `PerScene` finds or makes the component, and
 * its base class calls `OnDisposing` before it ends the subscriptions that `AddToScene` has bound
 * to it.
 */
#include "core/lifetime/SceneLifetimeObject.h"

#include "core/lifetime/PerScene.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(SceneLifetimeObject, BASES(DisposableBehaviour))

SceneLifetimeObject& SceneLifetimeObject::Current() {
    return PerScene<SceneLifetimeObject>::Current("SceneLifetimeObject");
}

Event<>& SceneLifetimeObject::DestroyingAny() {
    static FirstUse<Event<>> event;
    return event;
}

Stream<Unit> SceneLifetimeObject::ObserveDestroying() {
    return Streams::From(destroyingThis);
}

// Both events come a second time when the object is destroyed after an explicit `Dispose`.
void SceneLifetimeObject::OnDisposing() {
    // Everybody has to hear of the end, whatever one of them throws.
    destroyingThis.RaiseGuarded();
    DestroyingAny().RaiseGuarded();
}

const Disposable& AddToScene(const Disposable& disposable) {
    return AddTo(disposable, SceneLifetimeObject::Current());
}

}  // namespace Vrumble
