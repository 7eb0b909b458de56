#include "app/online/NetworkDebt.h"

#include "app/analytics/Events.h"
#include "app/online/Networker.h"
#include "core/logs/Log.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/time/DateTime.h"

namespace Vrumble {
namespace {

constexpr const char* DebtFileName = "NetworkDebt.json";
/// Tells the server that this isn't the ride's own upload.
constexpr std::int32_t kBuildWhenSendFailed = -1;

}  // namespace

void NetworkDebt::TroublesInfo::NoteFailedAttempt() {
    ++attempt_count;
    last_try = DateTime::Now().ToString();
    if (first_try.empty()) first_try = last_try;
}

void NetworkDebt::TroublesInfo::LogToAnalytics() const {
    ToLoggableEvent().Log();
}

EventParams NetworkDebt::TroublesInfo::ToLoggableEvent() const {
    return EVENT::SESSION::CUSTOM("NETWORK")
        .Subtype("trouble")
        .Param("attempt_count", std::int64_t(attempt_count))
        .Param("first_try", first_try)
        .Param("last_try", last_try);
}

NetworkDebt& NetworkDebt::Current() {
    static FirstUse<NetworkDebt> current;
    return current.Get([](NetworkDebt& debt) { debt = SaveLoader::LoadFromJsonSimply<NetworkDebt>(DebtFileName); });
}

void NetworkDebt::SetScoreFailedToSend(std::int64_t value) {
    ++keptRide;
    lastScoreFailedToSend = value;
    SaveCurrent();
}

void NetworkDebt::AddScoreFailedToSend(std::int64_t points) {
    lastScoreFailedToSend += points;
    SaveCurrent();
}

void NetworkDebt::NoteFailedConnectAttempt() {
    networkTroublesInfo.NoteFailedAttempt();
    SaveCurrent();
}

void NetworkDebt::TryReleaseData() {
    if (networkTroublesInfo.HasAttempts()) {
        networkTroublesInfo.LogToAnalytics();
        networkTroublesInfo = {};
        SaveCurrent();
    }
    if (lastScoreFailedToSend > 0) ResendScore();
}

void NetworkDebt::ResendScore() {
    static FirstUse<Disposable> underWay;
    if (!underWay->IsDisposed()) return;
    const std::int64_t points = lastScoreFailedToSend;
    const std::string url = Networker::CreateScoreURL(points, kBuildWhenSendFailed);
    *underWay = Networker::BaseGetRequest(url).Subscribe([this, points, ride = keptRide](const Http::Request& request) {
        const auto answer = ResponseInfo<std::string>::ParseOrCreate(*request);
        if (!Networker::HasArrived(*request, answer)) return;
        if (answer.IsError()) {
            Log::NoteWebInfo("unexpected response whent attempt to release the score failed to send\n" +
                             answer.originResponse);
        } else if (keptRide == ride) {
            AddScoreFailedToSend(-points);  // a later part of the ride may have failed meanwhile
        }
    });
}

void NetworkDebt::SaveCurrent() const {
    SaveLoader::SaveJsonSimply(*this, DebtFileName);
}

}  // namespace Vrumble
