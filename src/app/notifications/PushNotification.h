#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "economy/wallet/Fuel.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "engine/types/Reflect.h"
#include "scoring/daily/DailyMission.h"
#include "scoring/league/League.h"

namespace Vrumble {

enum class PushNotificationType {
    Simple = 10,
    DailyBonus = 20,
    League = 30,
    Fuel = 40,
    NewOffer = 50,
    DailyMission = 60,
    Test = 999,
};
ENUM_NAMES(PushNotificationType, Simple, DailyBonus, League, Fuel, NewOffer, DailyMission, Test)

/// A reminder that reaches the player while the game is closed.
class PushNotification final : public Asset {
    DECLARE_TYPE(PushNotification)

public:
    struct NotificationTime {
        REFLECT_RECORD(NotificationTime, FIELDS(Hours, Minuts, Seconds))

        std::int32_t Hours = 0;
        std::int32_t Minuts = 0;
        std::int32_t Seconds = 0;
    };

    /// One of the notification's own titles, by chance.
    std::string Title() const;
    std::string SubTitle() const;
    /// How long after its occasion it comes.
    TimeSpan Timer() const;
    /// Whole days are dropped.
    void SetTimer(TimeSpan value);

    std::string persistentID;  ///< its name in the logs
    PushNotificationType type = PushNotificationType::Simple;
    std::string smallIconName;
    std::string bigPictureName;
    std::vector<LocalizableString> title;
    std::vector<LocalizableString> subTitle;
    NotificationTime timer;
};

class PushNotificationsConfig final : public Asset {
    DECLARE_TYPE(PushNotificationsConfig)

public:
    std::vector<const PushNotification*> GetNotifications(PushNotificationType type) const;

    std::vector<Handle<PushNotification>> notifications;
};

}  // namespace Vrumble
