#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// Its end marks the end of its scene. Every scene has one from the moment somebody asks.
class SceneLifetimeObject final : public DisposableBehaviour {
public:
    DECLARE_TYPE(SceneLifetimeObject)

    /// The lifetime object of the scene being activated, else of the active one.
    static SceneLifetimeObject& Current();

    /// Raised when the scene ends, while the subscriptions bound to it still stand; `DestroyingAny` follows.
    Event<>& DestroyingThis() { return destroyingThis; }
    /// Raised at the end of every scene.
    static Event<>& DestroyingAny();
    /// `DestroyingThis` as a stream.
    Stream<Unit> ObserveDestroying();

protected:
    void OnDisposing() override;

private:
    Event<> destroyingThis;
};

/// Ends the disposable together with the current scene. Returns its argument.
const Disposable& AddToScene(const Disposable& disposable);

}  // namespace Vrumble
