#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "app/notifications/PushNotification.h"
#include "core/values/IntSpan.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "engine/types/Reflect.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class IPushNotificationProvider;
class PushNotificationsConfig;

/// Decides of what the player is reminded, and when. Of each type only the latest reminders are pending; their ids are
/// kept in "NotificationsData.json", so that a later run can take them back.
class PushNotificationDispatcher final : public Component {
    DECLARE_TYPE(PushNotificationDispatcher)

public:
    static Handle<PushNotificationDispatcher> Instance() { return instance; }

    /// Replaces those of the type. None is made for a time that has passed, or before the provider is ready.
    void ScheduleNotifications(PushNotificationType type, TimeSpan offset = {});
    void CancelNotification(PushNotificationType type);

    // Each type by its name, for buttons and other callers.

    void ScheduleSimpleNotification() { ScheduleNotifications(PushNotificationType::Simple); }
    void ScheduleDailyMissionNotification() { ScheduleNotifications(PushNotificationType::DailyMission); }
    /// Players' builds make none.
    void ScheduleTestNotification();
    void ScheduleDailyNotification(TimeSpan offset) { ScheduleNotifications(PushNotificationType::DailyBonus, offset); }
    void ScheduleLeagueNotification(TimeSpan offset) { ScheduleNotifications(PushNotificationType::League, offset); }
    void ScheduleNewOfferNotification(TimeSpan offset) {
        ScheduleNotifications(PushNotificationType::NewOffer, offset);
    }
    void ScheduleFullFuelNotification(TimeSpan offset) { ScheduleNotifications(PushNotificationType::Fuel, offset); }
    void CancelSimpleNotification() { CancelNotification(PushNotificationType::Simple); }
    void CancelDailyMissionNotification() { CancelNotification(PushNotificationType::DailyMission); }
    void CancelTestNotification() { CancelNotification(PushNotificationType::Test); }
    void CancelDailyNotification() { CancelNotification(PushNotificationType::DailyBonus); }
    void CancelLeagueNotification() { CancelNotification(PushNotificationType::League); }
    void CancelNewOfferNotification() { CancelNotification(PushNotificationType::NewOffer); }
    void CancelFullFuelNotification() { CancelNotification(PushNotificationType::Fuel); }
    /// The reminder of the daily bonus begins its wait anew.
    void DailyBonusClaimed() { ScheduleDailyNotification({}); }

    bool IsDecent(DateTime sendTime) const { return decentWindow.Contains(sendTime.Hour()); }
    /// Moves it on by whole hours until it is decent.
    DateTime ActualiseDeliveryTime(DateTime sendTime) const;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    struct Pending {
        REFLECT_RECORD(Pending, FIELDS(type, instanceId, persistentID))

        PushNotificationType type = PushNotificationType::Simple;
        std::string instanceId;
        std::string persistentID;
    };

    void OnProviderReady();
    void OnLeagueKnown(DateTime endDate);
    void OnFocusChanged(bool hasFocus);
    void OnPlayerLeaves();
    void AddSchedulingNotification(const PushNotification& notification, const std::string& instanceId);
    void CancelWhere(const std::function<bool(const Pending&)>& isMeant);
    void SaveTable() const;

    inline static Handle<PushNotificationDispatcher> instance;

    IntSpan decentWindow;  ///< hours of the day, both ends included
    Handle<SceneObject> notificationProviderSource;
    Handle<PushNotificationsConfig> config;

    Handle<IPushNotificationProvider> provider;
    std::optional<std::vector<Pending>> pending;  ///< nothing until the file has been read
    std::optional<DateTime> leagueEnd;            ///< UTC
};

}  // namespace Vrumble
