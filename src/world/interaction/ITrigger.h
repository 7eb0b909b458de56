#pragma once

#include "engine/events/Streams.h"
#include "world/interaction/InteractionEntry.h"

namespace Vrumble {

/// Notices that something was touched.
class ITrigger {
public:
    virtual ~ITrigger() = default;
    virtual InteractionEntryMessage& Triggered() = 0;
};

namespace TriggerExtensions {

inline Stream<InteractionEntry> AsObservable(ITrigger& trigger) {
    return Streams::From(trigger.Triggered());
}

}  // namespace TriggerExtensions

}  // namespace Vrumble
