#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

class PushNotification;

/// What every line about reminders in the console begins with.
inline constexpr const char* PushLogPrefix = "[PUSH_NOTIFICATIONS] => ";

/// A way to have reminders delivered.
class IPushNotificationProvider {
public:
    virtual ~IPushNotificationProvider() = default;

    /// Raised with the id by which the reminder can be deleted. That may be frames later, or never.
    virtual Event<const PushNotification&, const std::string&>& NotificationSuccessfullyScheduled() = 0;
    virtual Event<>& Initialized() = 0;

    /// The time is local.
    virtual void SchedulePushNotification(const PushNotification& notification, DateTime deliveryTime) = 0;
    virtual void DeletePushNotification(const std::string& instanceId) = 0;
    virtual void SendRequestForPermission() = 0;
};

}  // namespace Vrumble
