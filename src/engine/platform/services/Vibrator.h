#pragma once

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// The motor that makes a device buzz.
class Vibrator : public Service<Vibrator> {
public:
    virtual void Vibrate(std::int64_t milliseconds) = 0;
    /// A tap as of a finger: 0 is light, 1 medium, 2 heavy. Nothing where the device can't do that.
    virtual void Tap(int strength) { (void)strength; }

    static Vibrator& StandIn();
};

}  // namespace Engine::Services
