#pragma once

#include "core/Vrumble.h"
#include "engine/events/Streams.h"

namespace Vrumble {

enum class InitStatus { None, Pending, Initialized, Failed };

struct InitArgs {};

/// Something that takes its time to get ready.
class Initializable {
public:
    virtual ~Initializable() = default;
    virtual InitStatus GetInitStatus() const = 0;
    virtual void Initialize(const InitArgs& args) = 0;
};

inline bool IsInitialized(const Initializable& initializable) {
    return initializable.GetInitStatus() == InitStatus::Initialized;
}

/// Sends the object now and at each change of its status, and completes when it is initialized. The object has to
/// outlive the subscription.
inline Stream<Initializable*> WaitInitialization(Initializable& initializable) {
    return Streams::Changes<InitStatus>([&initializable] { return initializable.GetInitStatus(); })
        .TakeWhile([](InitStatus status) { return status != InitStatus::Initialized; })
        .Map([&initializable](InitStatus) { return &initializable; });
}

}  // namespace Vrumble
