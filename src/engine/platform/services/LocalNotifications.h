#pragma once

#include <optional>

#include "engine/platform/services/Service.h"
#include "engine/time/DateTime.h"

namespace Engine::Services {

struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
};

struct LocalNotification {
    std::string title;
    std::string body;
    std::string channel;  ///< its id
    DateTime delivery;    ///< local time
    std::string smallIcon;
    std::string largeIcon;
};

/// Notices that the device itself shows at a set time, also when the game is closed.
class LocalNotifications : public Service<LocalNotifications> {
public:
    virtual void Start(const NotificationChannel& channel) = 0;
    /// True some time after `Start`.
    virtual bool IsStarted() = 0;
    /// The id of the notice to come; nothing when the device refuses. Ids are never used twice, in later runs neither.
    virtual std::optional<int> Schedule(const LocalNotification& notification) = 0;
    virtual bool IsPending(int id) = 0;
    virtual void Cancel(int id) = 0;

    static LocalNotifications& StandIn();
};

}  // namespace Engine::Services
