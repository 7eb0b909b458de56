/*
 * Ends a component's subscriptions between two hooks, even if the first hook throws; the exception
 * then goes on and `OnDisposed` is skipped.
 */
#include "core/lifetime/DisposableBehaviour.h"

namespace Vrumble {

DEFINE_TYPE(DisposableBehaviour, BASES(Component))

void DisposableBehaviour::Dispose() {
    try {
        OnDisposing();
    } catch (...) {
        subscriptions.Dispose();
        throw;
    }
    subscriptions.Dispose();
    OnDisposed();
}

const Disposable& AddTo(const Disposable& disposable, DisposableBehaviour& owner) {
    owner.AddToThis(disposable);
    return disposable;
}

}  // namespace Vrumble
