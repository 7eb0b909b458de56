/*
 * Turns the stored data of a reminder into its texts and its wait, and picks the reminders of one
 * type out of the config.
 */
#include "app/notifications/PushNotification.h"

#include "core/collections/RandomItem.h"

namespace Vrumble {

DEFINE_TYPE(PushNotification, BASES(Asset) FIELDS(persistentID) FIELD_AS("kind", type)
                                  FIELDS(smallIconName, bigPictureName, title, subTitle, timer))
DEFINE_TYPE(PushNotificationsConfig, BASES(Asset) FIELDS(notifications))

std::string PushNotification::Title() const {
    return title.empty() ? "" : GetRandomItem(title).ToString();
}

std::string PushNotification::SubTitle() const {
    return subTitle.empty() ? "" : GetRandomItem(subTitle).ToString();
}

TimeSpan PushNotification::Timer() const {
    // Takes 1 h, 30 min and 15 s as 3600 + 1800 + 15 = 5415 seconds.
    return TimeSpan::FromSeconds(timer.Hours * 3600.0 + timer.Minuts * 60.0 + timer.Seconds);
}

void PushNotification::SetTimer(TimeSpan value) {
    timer.Hours = value.Hours();
    timer.Minuts = value.Minutes();
    timer.Seconds = value.Seconds();
}

// Null handles are skipped. The pointers are borrowed from the assets, so they must not outlive
// them; an empty result means that the type has no reminder.
std::vector<const PushNotification*> PushNotificationsConfig::GetNotifications(PushNotificationType type) const {
    std::vector<const PushNotification*> found;
    for (const auto& notification : notifications)
        if (notification && notification->type == type) found.push_back(notification.Get());
    return found;
}

}  // namespace Vrumble
