#pragma once

#include "engine/events/Event.h"
#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Measures on players' devices how fast frames come.
class PerformanceTuner : public Service<PerformanceTuner> {
public:
    static constexpr const char* Ok = "Ok";

    /// Returns the name of the error, or `Ok`.
    virtual std::string Start() = 0;
    /// What is going on from now on; the measurements are kept apart by it.
    virtual void SetAnnotation(const Values& annotation) = 0;

    /// Raised with the name of the request.
    Event<std::string> Uploaded;

    static PerformanceTuner& StandIn();
};

}  // namespace Engine::Services
