/*
 * Starts the action and announces its end.
 */
#include "core/timers/QueueableAction.h"

namespace Vrumble::Common::Queueable {

void QueueableAction::Run() {
    isRunning = true;
    // The handler shares ownership, so the object lives at least as long as the handler is kept.
    action([self = shared_from_this()] { self->Complete(); });
}

void QueueableAction::Complete() {
    isRunning = false;
    completed.Raise();
    completed.RemoveAll();
}

}  // namespace Vrumble::Common::Queueable
