/*
 * Keeps points in a list of uploads until the server confirms them, along with a tally of failed
 * connections, and saves both as they change. `Keep` enters an upload, a mark shows that its
 * request is running, and `EndUpload` finds it by its time and settles it. `TryReleaseData` sends
 * the rest. The mark isn't saved, so after a restart what is still listed can go out again.
 */
#include "app/online/NetworkDebt.h"

#include <algorithm>
#include <numeric>
#include <utility>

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
    return current.Get([](NetworkDebt& debt) {
        debt = SaveLoader::LoadFromJsonSimply<NetworkDebt>(DebtFileName);
        // The server would refuse it for ever.
        std::erase_if(debt.uploads, [](const Upload& upload) { return upload.points < 0; });
        // The field is emptied first, or these points would count twice in
        // `LastScoreFailedToSend`. Works on `debt`, as `Current()` is still being set up.
        debt.AddScoreFailedToSend(std::exchange(debt.lastScoreFailedToSend, 0));
    });
}

// ---- Points

std::int64_t NetworkDebt::LastScoreFailedToSend() const {
    return std::accumulate(uploads.begin(), uploads.end(), lastScoreFailedToSend,
                           [](std::int64_t sum, const Upload& upload) { return sum + upload.points; });
}

void NetworkDebt::SetScoreFailedToSend(std::int64_t value) {
    uploads.clear();
    lastScoreFailedToSend = 0;
    if (value > 0) Keep(value);
    SaveCurrent();
}

void NetworkDebt::AddScoreFailedToSend(std::int64_t points) {
    if (points <= 0) return;
    Keep(points);
    SaveCurrent();
}

void NetworkDebt::SetUnsentPoints(std::int64_t points) {
    if (std::exchange(lastScoreFailedToSend, points) != points) SaveCurrent();
}

/// Each upload gets a second of its own: what an advert adds to a ride may follow at once, and be as much.
NetworkDebt::Upload& NetworkDebt::Keep(std::int64_t points) {
    static std::int64_t last = 0;
    if (!uploads.empty()) last = std::max(last, uploads.back().time);
    // With the clock and the last upload both at 1000, this one gets 1001. A clock that was set
    // back can't repeat a time either.
    last = std::max(DateTime::UnixNow(), last + 1);
    return uploads.emplace_back(Upload{points, last});
}

NetworkDebt::Upload NetworkDebt::BeginUpload(std::int64_t points) {
    Upload& upload = Keep(points);
    upload.isUnderWay = true;
    // Saved before the request goes out, so that the next run still has the points if this one is
    // killed.
    SaveCurrent();
    return upload;
}

void NetworkDebt::EndUpload(const Upload& upload, bool hasArrived, bool continuesRide) {
    const auto ended = std::ranges::find(uploads, upload.time, &Upload::time);
    // `SetScoreFailedToSend` may have emptied the list while the request ran.
    if (ended == uploads.end()) return;
    ended->isUnderWay = false;
    const bool isEarlierRideLost = !hasArrived && !continuesRide;
    // Of uploads 10, 20 and 30, named by their times, a failed 30 that continues no ride drops 10
    // and 20, save one still under way. If 30 arrives, it alone goes. An upload of 0 points goes
    // even when it failed.
    std::erase_if(uploads, [&](const Upload& kept) {
        if (kept.time == upload.time) return hasArrived || kept.points == 0;
        return isEarlierRideLost && kept.time < upload.time && !kept.isUnderWay;
    });
    SaveCurrent();
}

// ---- The next connection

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
    // Goes over a copy, since an answer that is there at once can remove elements from `uploads`.
    for (const Upload& upload : std::vector(uploads))
        if (!upload.isUnderWay) Resend(upload);
}

void NetworkDebt::Resend(const Upload& upload) {
    std::ranges::find(uploads, upload.time, &Upload::time)->isUnderWay = true;
    const std::string url = Networker::CreateScoreURL(upload, kBuildWhenSendFailed);
    const auto onAnswer = [this, upload](const Http::Request& request) {
        const auto answer = ResponseInfo<std::string>::ParseOrCreate(*request);
        const bool isFromServer = Networker::HasArrived(*request, answer);
        if (isFromServer && answer.IsError())
            Log::NoteWebInfo("unexpected response whent attempt to release the score failed to send\n" +
                             answer.originResponse);
        // An error from the server counts as not arrived, so the points stay for another try. True
        // keeps a failure here from dropping earlier uploads.
        EndUpload(upload, isFromServer && !answer.IsError(), true);
    };
    Networker::BaseGetRequest(url).Subscribe(onAnswer).KeepForever();
}

void NetworkDebt::SaveCurrent() const {
    SaveLoader::SaveJsonSimply(*this, DebtFileName);
}

}  // namespace Vrumble
