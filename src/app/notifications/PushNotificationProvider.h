#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

class PushNotification;

/// What every line about reminders in the console begins with.
inline constexpr const char* PushLogPrefix = "[PUSH_NOTIFICATIONS] => ";

/// A way to have reminders delivered.
class PushNotificationProvider : public Component {
    DECLARE_TYPE(PushNotificationProvider)

public:
    /// With the id by which the reminder can be deleted. It may come frames later, or never.
    Event<const PushNotification&, const std::string&>& NotificationSuccessfullyScheduled() { return scheduled; }
    Event<>& Initialized() { return initialized; }

    /// The time is local.
    virtual void SchedulePushNotification(const PushNotification& notification, DateTime deliveryTime) = 0;
    virtual void DeletePushNotification(const std::string& instanceId) = 0;
    virtual void SendRequestForPermission() {}

protected:
    PushNotificationProvider() = default;

    static void Note(const std::string& text);
    static void NoteError(const std::string& text);

private:
    Event<const PushNotification&, const std::string&> scheduled;
    Event<> initialized;
};

}  // namespace Vrumble
