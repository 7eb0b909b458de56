#pragma once

#include <cstdint>
#include <string>
#include <vector>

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

    /// Points on their way to the server. It knows a repetition by their number and time, so they go out again just so
    /// when nobody can tell whether they have arrived.
    struct Upload {
        REFLECT_RECORD(Upload, FIELDS(points, time))

        std::int64_t points = 0;
        std::int64_t time = 0;    ///< seconds since 1970, another for each
        bool isUnderWay = false;  ///< in this run of the game
    };

    REFLECT_RECORD(NetworkDebt, FIELDS(lastScoreFailedToSend, networkTroublesInfo, uploads))

    static NetworkDebt& Current();

    /// All that the server hasn't said to have.
    std::int64_t LastScoreFailedToSend() const;
    /// Takes the place of all others. 0 leaves nothing to send.
    void SetScoreFailedToSend(std::int64_t value);
    /// Keeps further points, to be sent as soon as there is a connection.
    void AddScoreFailedToSend(std::int64_t points);
    /// What the saved total holds of the current game without an upload. The next run sends it if this one is killed.
    void SetUnsentPoints(std::int64_t points);

    /// Keeps the points of an upload that is about to go out.
    Upload BeginUpload(std::int64_t points);
    /// Forgets what has arrived. A failed upload stays, and takes the place of earlier rides unless it continues one.
    void EndUpload(const Upload& upload, bool hasArrived, bool continuesRide);

    void NoteFailedConnectAttempt();
    /// Once there is a connection, reports the failures, and sends what is kept again unless it is under way.
    void TryReleaseData();

private:
    Upload& Keep(std::int64_t points);
    void Resend(const Upload& upload);
    void SaveCurrent() const;

    std::int64_t lastScoreFailedToSend = 0;  ///< points that are in no upload yet
    TroublesInfo networkTroublesInfo;
    std::vector<Upload> uploads;  ///< the oldest first
};

}  // namespace Vrumble
