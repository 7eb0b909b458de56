/*
 * Has reminders delivered by the local notification service. OnStart starts the service with one
 * channel, and AwaitService raises Initialized when it is ready. Scheduling reports the service's
 * id as text, the form in which deletion takes it back.
 */
#include "app/notifications/LocalPushNotificationProvider.h"

#include "app/notifications/PushNotification.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/platform/services/LocalNotifications.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(LocalPushNotificationProvider, BASES(PushNotificationProvider))

void LocalPushNotificationProvider::OnStart() {
    Services::LocalNotifications::Current().Start({ChannelId, "Default Game Channel", "Generic notifications"});
    Run(AwaitService());
}

Routine LocalPushNotificationProvider::AwaitService() {
    constexpr double Patience = 10;  // real seconds
    const double begin = Time::RealNow();
    while (!Services::LocalNotifications::Current().IsStarted()) {
        // After the timeout the routine ends without raising Initialized, so subscribers must not
        // count on it.
        if (Time::RealNow() - begin >= Patience) {
            NoteError("Push provider initializing timeout");
            co_return;
        }
        co_await NextFrame();
    }
    Initialized().Raise();
}

void LocalPushNotificationProvider::SchedulePushNotification(const PushNotification& notification,
                                                             DateTime deliveryTime) {
    const auto id = Services::LocalNotifications::Current().Schedule(
        {notification.Title(), notification.SubTitle(), ChannelId, deliveryTime, notification.smallIconName,
         notification.bigPictureName});
    // Without an id there is nothing to delete the reminder by later, so the event isn't raised.
    if (!id)
        return NoteError(
            Format("can't create notification {0} to {1}", notification.persistentID, deliveryTime.ToString()));
    NotificationSuccessfullyScheduled().Raise(notification, std::to_string(*id));
}

void LocalPushNotificationProvider::DeletePushNotification(const std::string& instanceId) {
    const auto id = ParseInteger<int>(instanceId);
    if (!id) return NoteError("can't parse ID: " + instanceId + " to int");
    auto& service = Services::LocalNotifications::Current();
    // The text "42" has become the number 42 here, and it is cancelled only while the service
    // still has it pending.
    if (service.IsPending(*id)) service.Cancel(*id);
}

}  // namespace Vrumble
