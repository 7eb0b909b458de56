#pragma once

#include <functional>

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Notices that a server sends to the device.
class PushNotifications : public Service<PushNotifications> {
public:
    virtual void Start(bool needsConsent) = 0;
    virtual void GiveConsent(bool given) = 0;
    virtual void Subscribe(bool subscribed) = 0;
    virtual std::string UserId() = 0;
    /// "" as long as the device isn't registered.
    virtual std::string PushToken() = 0;
    /// Has a notice sent later. Message and reply are JSON; the reply of a success has the notice's "id".
    virtual void Post(const std::string& message, std::function<void(bool success, std::string reply)> done) = 0;

    static PushNotifications& StandIn();
};

}  // namespace Engine::Services
