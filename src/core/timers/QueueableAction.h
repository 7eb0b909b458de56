#pragma once

#include <functional>
#include <memory>

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble::Common::Queueable {

/// An action that takes its time: it is over when it calls the handler that it was given.
///
///     manager.Add(std::make_shared<QueueableAction>([=](auto done) { window->Show(done); }));
class QueueableAction : public std::enable_shared_from_this<QueueableAction> {
public:
    using CallbackHandler = std::function<void()>;

    explicit QueueableAction(std::function<void(CallbackHandler)> action) : action(std::move(action)) {}

    void Run();
    bool IsRunning() const { return isRunning; }
    /// Raised once; then its subscribers are let go.
    Event<>& Completed() { return completed; }

private:
    void Complete();

    std::function<void(CallbackHandler)> action;
    Event<> completed;
    bool isRunning = false;
};

}  // namespace Vrumble::Common::Queueable
