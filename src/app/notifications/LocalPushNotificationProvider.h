/*
 * Declares the provider that leaves scheduling and deleting of reminders to the device; it
 * inherits its events from PushNotificationProvider and, not overriding
 * SendRequestForPermission(), also the base's version of it, which does nothing.
 */
#pragma once

#include <string>

#include "app/notifications/PushNotificationProvider.h"
#include "engine/time/DateTime.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class PushNotification;

/// Has the device itself show the reminders.
class LocalPushNotificationProvider final : public PushNotificationProvider {
    DECLARE_TYPE(LocalPushNotificationProvider)

public:
    static constexpr const char* ChannelId = "game_channel0";

    void SchedulePushNotification(const PushNotification& notification, DateTime deliveryTime) override;
    void DeletePushNotification(const std::string& instanceId) override;

protected:
    void OnStart() override;

private:
    Routine AwaitService();
};

}  // namespace Vrumble
