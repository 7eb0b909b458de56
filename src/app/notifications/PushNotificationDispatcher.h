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

class PushNotification;
class PushNotificationProvider;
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

    Handle<PushNotificationProvider> provider;
    std::optional<std::vector<Pending>> pending;  ///< nothing until the file has been read
    std::optional<DateTime> leagueEnd;            ///< UTC
};

}  // namespace Vrumble
