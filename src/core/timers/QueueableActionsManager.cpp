/*
 * Chains actions: the end of the current one starts the next in its queue.
 */
#include "core/timers/QueueableActionsManager.h"

namespace Vrumble::Common::Queueable {

void QueueableActionsManager::Queue::Add(Action action) {
    subscriptions.Add(action->Completed().Subscribe([this, ended = action.get()] {
        // An action that was skipped by `RunNext` may end later; it must not push the queue on
        // again.
        if (ended == current.get()) RunNext();
    }));
    waiting.push(std::move(action));
    if (!current) RunNext();
}

void QueueableActionsManager::Queue::RunNext() {
    current = nullptr;
    if (waiting.empty()) return;
    // The local copy keeps the action alive if it ends at once and `current` moves on inside Run.
    const Action next = current = waiting.front();
    waiting.pop();
    next->Run();
}

void QueueableActionsManager::Queue::Reset() {
    subscriptions.Clear();
    waiting = {};
    current = nullptr;
}

}  // namespace Vrumble::Common::Queueable
