#pragma once

#include <functional>

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Sends a report when the program has crashed.
class CrashReports : public Service<CrashReports> {
public:
    /// `started` learns what is in the way, "" when nothing is.
    virtual void Start(std::function<void(std::string problem)> started) = 0;

    static CrashReports& StandIn();
};

}  // namespace Engine::Services
