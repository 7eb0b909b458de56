/*
 * Keeps the pending reminders in step with the state of the game: it works out delivery times,
 * hands the reminders to the provider and records the ids that come back. OnCreate() finds the
 * provider and subscribes, but nothing is scheduled until the provider's Initialized event has
 * filled `pending`. From then on ScheduleNotifications() cancels the old entries of a type and
 * asks the provider, whose answer arrives as an event in AddSchedulingNotification() and is saved.
 * Losing the focus schedules the fuel, offer and daily reminders; regaining it cancels those of
 * fuel and offer.
 */
#include "app/notifications/PushNotificationDispatcher.h"

#include <algorithm>

#include "app/abtests/ABSeparator.h"
#include "app/notifications/IPushNotificationProvider.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "scoring/league/LeagueData.h"

namespace Vrumble {

namespace {

constexpr const char* PendingRemindersFile = "NotificationsData.json";
/// Seconds. Who is gone for less than that isn't told that the tank is full.
constexpr double ShortestFuelWait = 60;

void NoteReminder(const std::string& text) {
    Console::Log(PushLogPrefix + text);
}

}  // namespace

DEFINE_TYPE(PushNotificationDispatcher,
            BASES(Component) FIELDS(decentWindow, notificationProviderSource, config)
                CALLS(ScheduleSimpleNotification, ScheduleDailyMissionNotification, ScheduleTestNotification,
                      DailyBonusClaimed)
                    CALLS(CancelSimpleNotification, CancelDailyMissionNotification, CancelTestNotification,
                          CancelDailyNotification, CancelLeagueNotification, CancelNewOfferNotification,
                          CancelFullFuelNotification))

void PushNotificationDispatcher::OnCreate() {
    // A second dispatcher stops here, without provider, subscriptions or table, so its scheduling,
    // cancelling and saving do nothing.
    if (instance) return NoteReminder("Push dispatcher instance already exists");
    NoteReminder("Push dispatcher instance initializing!");
    instance = this;
    if (notificationProviderSource) provider = notificationProviderSource->Get<IPushNotificationProvider>();
    // A missing source and a source without a provider both end here, since `provider` stays null
    // in either case.
    if (!provider) throw ArgumentError(std::string(PushLogPrefix) + "Push notification provider is NULL!");

    Own(provider->NotificationSuccessfullyScheduled().Subscribe(
        [this](const PushNotification& notification, const std::string& id) {
            AddSchedulingNotification(notification, id);
        }));
    // Up to this event `pending` is empty and calls to schedule or cancel have no effect.
    Own(provider->Initialized().Subscribe([this] { OnProviderReady(); }));
    Own(LeagueData::Initialized().Subscribe([this](DateTime endDate) { OnLeagueKnown(endDate); }));
    Own(Application::FocusChanged().Subscribe([this](bool hasFocus) { OnFocusChanged(hasFocus); }));
    // A window that is closed keeps the focus up to the end.
    Own(Application::Quitting().Subscribe([this] { OnFocusChanged(false); }));
}

void PushNotificationDispatcher::OnDestroy() {
    SaveTable();
}

void PushNotificationDispatcher::OnProviderReady() {
    // The empty table comes first: should the file give nothing, `pending` is still set, and
    // scheduling isn't blocked for the whole run.
    pending.emplace();
    Guarded([this] { pending = SaveLoader::LoadFromJson<std::vector<Pending>>(PendingRemindersFile); });
    ScheduleSimpleNotification();
    ScheduleDailyMissionNotification();
    // Not left to the next call, which does nothing outside development builds; this takes back
    // test reminders that an earlier run has left in the table.
    CancelTestNotification();
    ScheduleTestNotification();
    CancelFullFuelNotification();
    // The end of the league may have been announced before the provider was ready. That attempt
    // made no reminder, so it is repeated with the date kept.
    if (leagueEnd) OnLeagueKnown(*leagueEnd);
}

void PushNotificationDispatcher::OnLeagueKnown(DateTime endDate) {
    leagueEnd = endDate;
    // Both times are UTC, so the difference is a plain duration that can be added to local time
    // later.
    ScheduleLeagueNotification(endDate - DateTime::UtcNow());
}

void PushNotificationDispatcher::OnFocusChanged(bool hasFocus) {
    // Changes of focus before the A/B groups are known neither schedule nor cancel.
    if (!ABSeparator::IsInitialized()) return;
    if (!hasFocus) return OnPlayerLeaves();
    CancelFullFuelNotification();
    CancelNewOfferNotification();
}

void PushNotificationDispatcher::OnPlayerLeaves() {
    const auto& fuel = Wealth::Total().GetFuel();
    // Counts SecondsToRestore() for each whole unit missing: with 300 seconds, a maximum of 10 and
    // 7 in the tank that is 300 * 3 = 900 seconds. max() keeps an overfilled tank from giving a
    // negative wait.
    const double untilFull = double(fuel.SecondsToRestore()) * std::max(0, fuel.MaxValue() - fuel.WholeCurrent());
    if (untilFull > ShortestFuelWait) {
        NoteReminder("Reset new fuel notification!");
        ScheduleFullFuelNotification(TimeSpan::FromSeconds(untilFull));
    }
    const DateTime now = DateTime::Now();
    // An offer that has run out gives a negative offset, and ScheduleNotifications() then drops
    // each reminder whose timer doesn't make up for it.
    ScheduleNewOfferNotification(Profile::Session().actualOffer.DueTime() - now);
    // A claimed bonus is reminded of after midnight: at 21:40 the offset is 24 - 21 = 3 hours,
    // which leads to 00:40, before the timer and the decent window are applied. An unclaimed one
    // waits half an hour.
    ScheduleDailyNotification(Profile::IsDailyBonusClaimed() ? TimeSpan::FromHours(24 - now.Hour())
                                                             : TimeSpan::FromMinutes(30));
}

void PushNotificationDispatcher::ScheduleNotifications(PushNotificationType type, TimeSpan offset) {
    NoteReminder(
        Format("Try to schedule push notification with type: {0} and Time offset {1}", type, offset.ToString()));
    if (!provider || !pending) return;
    // The old reminders go even if no new one follows, be it for lack of a config entry or because
    // the time has passed.
    CancelNotification(type);
    const auto notifications = config->GetNotifications(type);
    if (notifications.empty()) Console::Warning(std::string(PushLogPrefix) + "Did not found a valid notifications!");

    const DateTime now = DateTime::Now();
    for (const PushNotification* notification : notifications) {
        // The reminder's own timer is added to the offset, so an offset of -10 minutes with a
        // timer of 15 still gives a time 5 minutes ahead.
        const DateTime due = now + offset + notification->Timer();
        if (due < now) continue;
        // Checked after the test for the past, which is enough because the time is only ever moved
        // forward.
        const DateTime delivery = ActualiseDeliveryTime(due);
        NoteReminder(Format("Notification with id: {0} send to proider... Delivery time: {1}",
                            notification->persistentID, delivery.ToString()));
        // The entry isn't recorded here; that waits for the provider's event, which brings the
        // instance id.
        provider->SchedulePushNotification(*notification, delivery);
    }
}

void PushNotificationDispatcher::ScheduleTestNotification() {
    if (PlatformConditioned::IsDevBuild()) ScheduleNotifications(PushNotificationType::Test);
}

DateTime PushNotificationDispatcher::ActualiseDeliveryTime(DateTime sendTime) const {
    if (IsDecent(sendTime)) return sendTime;
    const int hour = sendTime.Hour();
    // With a window from 9 to 21, 23:40 moves by 9 - 23 + 24 = 10 hours to 09:40 of the next day,
    // and 05:10 by 9 - 5 = 4 hours to 09:10 of the same day. The minutes stay.
    return sendTime + TimeSpan::FromHours(decentWindow.Min() - hour + (hour > decentWindow.Max() ? 24 : 0));
}

void PushNotificationDispatcher::CancelNotification(PushNotificationType type) {
    CancelWhere([type](const Pending& entry) { return entry.type == type; });
}

// `isMeant` runs twice for an entry, once to delete at the provider and once to erase from the
// table, so it must give the same answer both times. The file isn't written here but at the next
// SaveTable().
void PushNotificationDispatcher::CancelWhere(const std::function<bool(const Pending&)>& isMeant) {
    if (!provider || !pending) return;
    for (const Pending& entry : *pending) {
        if (!isMeant(entry)) continue;
        NoteReminder(Format("Push notification with ID: {0} and instance id {1} cancelled!", entry.persistentID,
                            entry.instanceId));
        provider->DeletePushNotification(entry.instanceId);
    }
    std::erase_if(*pending, isMeant);
}

void PushNotificationDispatcher::AddSchedulingNotification(const PushNotification& notification,
                                                           const std::string& instanceId) {
    if (!pending) return;
    // A provider that answers late may have been asked twice meanwhile.
    CancelWhere([&](const Pending& entry) {
        // Both must match, since a type can have several reminders, told apart by persistentID.
        return entry.type == notification.type && entry.persistentID == notification.persistentID;
    });
    // Added only after the cancelling above, which would otherwise match the new entry too and
    // delete it at once.
    Pending& entry = pending->emplace_back();
    entry.type = notification.type;
    entry.instanceId = instanceId;
    entry.persistentID = notification.persistentID;
    NoteReminder(Format("Push notification with type: {0} and instance id {1} added in storage.", notification.type,
                        instanceId));
    SaveTable();
}

void PushNotificationDispatcher::SaveTable() const {
    // A table that was never read isn't saved, so the file of the last run isn't replaced by an
    // empty one.
    if (pending) Guarded([this] { SaveLoader::SaveJson(*pending, PendingRemindersFile); });
}

}  // namespace Vrumble
