#pragma once

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Collects what players do, and what is known of each of them.
class Analytics : public Service<Analytics> {
public:
    virtual void Start(bool writesOwnLog) = 0;
    virtual void SendEvent(const std::string& name, const Values& parameters) = 0;
    virtual void SetUserProperty(const std::string& name, const Value& value) = 0;
    virtual void AddToUserProperty(const std::string& name, double amount) = 0;
    virtual void UnsetUserProperty(const std::string& name) = 0;

    /// The name under which the service knows this device.
    virtual std::string DeviceId() = 0;
    virtual std::int64_t SessionId() = 0;

    static Analytics& StandIn();
};

}  // namespace Engine::Services
