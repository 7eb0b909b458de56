#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class EventParams;

/// What the server and the analytics are still to hear, kept in "NetworkDebt.json" until there is a connection.
class NetworkDebt {
public:
    /// How often there was no connection, since this was last reported.
    struct TroublesInfo {
        REFLECT_RECORD(TroublesInfo, FIELDS(attempt_count, first_try, last_try))

        std::int32_t attempt_count = 0;
        std::string first_try;  ///< local time
        std::string last_try;   ///< local time

        bool HasAttempts() const { return attempt_count > 0; }
        void NoteFailedAttempt();
        void LogToAnalytics() const;
        EventParams ToLoggableEvent() const;
    };

    REFLECT_RECORD(NetworkDebt, FIELDS(lastScoreFailedToSend, networkTroublesInfo))

    static NetworkDebt& Current();

    std::int64_t LastScoreFailedToSend() const { return lastScoreFailedToSend; }
    /// Takes the place of an earlier one. 0 leaves nothing to send.
    void SetScoreFailedToSend(std::int64_t value);
    /// Adds points of a later part of the ride whose points are kept already.
    void AddScoreFailedToSend(std::int64_t points);

    void NoteFailedConnectAttempt();
    /// Once there is a connection, reports the failures, and sends the kept score again unless that is under way.
    void TryReleaseData();

private:
    void ResendScore();
    void SaveCurrent() const;

    std::int64_t lastScoreFailedToSend = 0;  ///< points
    TroublesInfo networkTroublesInfo;
    int keptRide = 0;  ///< changes when the points of another ride take the place
};

}  // namespace Vrumble
