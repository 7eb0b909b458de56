#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Base of the scene components that subscribe to something: their subscriptions end with them.
class DisposableBehaviour : public Component {
public:
    DECLARE_TYPE(DisposableBehaviour)

    /// Ends the disposable together with this component. After `Dispose` that is at once.
    void AddToThis(const Disposable& disposable) { subscriptions.Add(disposable); }

    /// Runs `OnDisposing`, ends the subscriptions, runs `OnDisposed`. The component's own end does the same, so
    /// both hooks run again for one that was disposed before.
    virtual void Dispose();

protected:
    /// What it throws reaches whoever disposes, once the subscriptions have ended.
    virtual void OnDisposing() {}
    virtual void OnDisposed() {}

    /// Derived classes use `OnDisposing`.
    void OnDestroy() final { Dispose(); }

    /// `Clear` ends them and leaves the set open for new ones.
    DisposableSet subscriptions;
};

/// Ends the disposable together with the owner. Returns its argument, so that it can stand around a subscription.
const Disposable& AddTo(const Disposable& disposable, DisposableBehaviour& owner);

}  // namespace Vrumble
