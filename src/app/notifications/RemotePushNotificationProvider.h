/*
 * Declares the provider that works through the push service, where a reminder counts as scheduled
 * only once the reply has come.
 */
#pragma once

#include <string>

#include "app/notifications/PushNotificationProvider.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

class PushNotification;

/// Has the push service send the reminders.
class RemotePushNotificationProvider final : public PushNotificationProvider {
    DECLARE_TYPE(RemotePushNotificationProvider)

public:
    void SchedulePushNotification(const PushNotification& notification, DateTime deliveryTime) override;
    void DeletePushNotification(const std::string& instanceId) override;
    void SendRequestForPermission() override;

protected:
    void OnStart() override;

private:
    // Takes the reply to a post. Only an accepted one with an "id" is passed on as an event.
    void OnPosted(const PushNotification& notification, bool isAccepted, const std::string& reply);
};

}  // namespace Vrumble
