#pragma once

#include "core/Vrumble.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// Where the ratings get the time from. The answer may come late.
class IWorldTimeProvider {
public:
    virtual ~IWorldTimeProvider() = default;

    /// Sends the time in UTC, once for each subscription.
    virtual Stream<DateTime> Now() const = 0;
};

/// Answers at once, from the device's clock.
class DeviceDateTime final : public IWorldTimeProvider {
public:
    Stream<DateTime> Now() const override {
        return Streams::Return(Unit()).Map([](Unit) { return DateTime::UtcNow(); });
    }
};

}  // namespace Vrumble
