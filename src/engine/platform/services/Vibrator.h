#pragma once

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// The motor that makes a device buzz.
class Vibrator : public Service<Vibrator> {
public:
    virtual void Vibrate(std::int64_t milliseconds) = 0;

    static Vibrator& StandIn();
};

}  // namespace Engine::Services
