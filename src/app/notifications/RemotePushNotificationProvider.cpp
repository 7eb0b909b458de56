/*
 * Schedules reminders by posting them to the push service, addressed to this very device, and
 * deletes them over HTTP. OnStart() starts the service and then announces the provider as ready. A
 * scheduled reminder travels as JSON; the reply comes back to OnPosted(), which raises
 * NotificationSuccessfullyScheduled() with the service's id. The dispatcher keeps that id and
 * hands it to DeletePushNotification() later.
 */
#include "app/notifications/RemotePushNotificationProvider.h"

#include <nlohmann/json.hpp>

#include "app/notifications/PushNotification.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Http.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/PushNotifications.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

namespace {

/// Such as "Thursday, 24 September 2015 14:00:00", in UTC.
std::string AsPushServiceTime(DateTime local) {
    constexpr const char* Months[] = {"January", "February", "March",     "April",   "May",      "June",
                                      "July",    "August",   "September", "October", "November", "December"};
    // The delivery time is local: 14:00 at an offset of +3 hours is sent as 11:00.
    const DateTime utc = local - DateTime::LocalOffset();
    // Month() begins at 1 and the table at 0, hence the - 1.
    return Format("{0}, {1:D2} {2} {3} {4:D2}:{5:D2}:{6:D2}", utc.DayOfWeek(), utc.Day(), Months[utc.Month() - 1],
                  utc.Year(), utc.Hour(), utc.Minute(), utc.Second());
}

}  // namespace

DEFINE_TYPE(RemotePushNotificationProvider, BASES(PushNotificationProvider))

void RemotePushNotificationProvider::OnStart() {
    auto& service = Services::PushNotifications::Current();
    service.Start(false);
    service.GiveConsent(true);
    // Raised last, because the dispatcher schedules its first reminders in the handler, and that
    // already needs the started service.
    Initialized().Raise();
}

void RemotePushNotificationProvider::SchedulePushNotification(const PushNotification& notification,
                                                              DateTime deliveryTime) {
    auto& service = Services::PushNotifications::Current();
    // Without a token nothing is posted and no event is raised, so the dispatcher records no
    // entry.
    if (service.PushToken().empty()) return NoteError("ERROR: Device is not registered.");

    nlohmann::ordered_json post;
    post["contents"]["en"] = notification.SubTitle();
    if (!notification.smallIconName.empty()) post["small_icon"] = notification.smallIconName;
    if (!notification.bigPictureName.empty()) post["big_picture"] = notification.bigPictureName;
    // push_back() on a missing value makes it an array, here with this user as its single member.
    post["include_player_ids"].push_back(service.UserId());
    post["send_after"] = AsPushServiceTime(deliveryTime);
    Note("Notification data: " + post.dump());
    // The reply may come after this component is gone, which the handle lets the callback notice.
    // The notification is held by plain pointer and must stay loaded until then.
    service.Post(post.dump(), [provider = Handle<RemotePushNotificationProvider>(this), posted = &notification](
                                  bool isAccepted, const std::string& reply) {
        if (provider) provider->OnPosted(*posted, isAccepted, reply);
    });
}

void RemotePushNotificationProvider::OnPosted(const PushNotification& notification, bool isAccepted,
                                              const std::string& reply) {
    // With exceptions turned off, a reply that isn't JSON becomes a discarded value. It contains
    // no "id" and so takes the failure branch below.
    const auto answer = nlohmann::json::parse(reply, nullptr, false);
    if (!isAccepted || !answer.contains("id"))
        return Console::Warning(PushLogPrefix + ("Notification failed to post:\n" + reply));
    Note("Notification posted successful!\n" + reply);
    const auto& id = answer["id"];
    // A string is taken without its quotes, which dump() would keep; any other value becomes its
    // JSON text, 42 for instance "42".
    NotificationSuccessfullyScheduled().Raise(notification, id.is_string() ? id.get<std::string>() : id.dump());
}

void RemotePushNotificationProvider::DeletePushNotification(const std::string& instanceId) {
    Note("Try to delet push notification with id: " + instanceId);
    const std::string address = PrivateSettings::Get("PushServiceAddress").Reveal() + "/api/v1/notifications/" +
                                Http::Escape(instanceId) + "?app_id=";
    // Logged before the application id is appended, so the id stays out of the log.
    Note("URL: " + address + "...");
    // The callback captures nothing and uses only the static Note(), so it doesn't depend on this
    // provider still being there.
    Http::Delete(address + Http::Escape(PrivateSettings::Get("PushApplicationId").Reveal()))
        ->Completed
        .Subscribe([](const HttpRequest& request) { Note(Format("{0} {1}", request.Result(), request.Body())); })
        .KeepForever();
}

void RemotePushNotificationProvider::SendRequestForPermission() {
    Services::PushNotifications::Current().Subscribe(true);
}

}  // namespace Vrumble
