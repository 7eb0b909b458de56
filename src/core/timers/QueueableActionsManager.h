#pragma once

#include <map>
#include <queue>

#include "core/timers/QueueableAction.h"

namespace Vrumble::Common::Queueable {

/// Runs actions strictly one after another, in one main queue and any number of numbered lanes beside it. A queue
/// waits for ever for an action that never says it is over.
class QueueableActionsManager {
public:
    using Action = std::shared_ptr<QueueableAction>;

    /// Starts the action at once when nothing runs before it.
    void Add(Action action) { main.Add(std::move(action)); }
    void Add(Action action, int indexQueue) { queues[indexQueue].Add(std::move(action)); }

    /// Starts the next one without waiting for the one that runs.
    void RunNext() { main.RunNext(); }
    void RunNext(int indexQueue) { queues[indexQueue].RunNext(); }

    /// Empties the main queue. The action that runs there goes on, and nobody waits for it any more.
    void Reset() { main.Reset(); }

private:
    class Queue {
    public:
        Queue() = default;
        /// Not copyable: its subscriptions point back at it.
        Queue(const Queue&) = delete;

        void Add(Action action);
        void RunNext();
        void Reset();

    private:
        std::queue<Action> waiting;
        Action current;
        DisposableSet subscriptions;
    };

    Queue main;
    std::map<int, Queue> queues;
};

}  // namespace Vrumble::Common::Queueable
