/*
 * Sends the league requests and sorts their answers into success and failure callbacks. Joining
 * stores the new end before the caller hears of it, while the leaderboard passes through the bots'
 * helper first. The returned subscription has to be kept for as long as the answer is wanted.
 */
#include "scoring/league/LeagueNetworker.h"

#include <utility>

#include "app/online/Networker.h"
#include "app/online/ResponseInfo.h"
#include "app/profile/Profile.h"
#include "core/storage/SaveBatch.h"
#include "core/web/UrlBuilder.h"
#include "engine/platform/Application.h"
#include "scoring/league/LeagueBotsHelper.h"
#include "scoring/league/LeagueData.h"

namespace Vrumble {
namespace {

/// The player's id comes first, and the signature covers everything.
std::string LeagueAddress(const std::string& path, const UrlArguments& arguments) {
    return Networker::CreateActualBuilder(path, {{"user_id", Profile::DeviceId()}}).AddParameters(arguments).ToUrl();
}

}  // namespace

Disposable LeagueNetworker::GetLeagueId(LeagueData& data, std::function<void(const LeagueInfo&)> onSuccess,
                                        std::function<void()> onError) {
    // Computed once, so the end that the server is sent is the same one that is stored, even if
    // the answer arrives after the next full step has begun.
    const std::int64_t end = LeagueData::CreateEndTime();
    const std::string url = LeagueAddress("getleagueid", {{"level", std::to_string(data.Level() + 1)},
                                                          {"endtime", std::to_string(end)},
                                                          {"app_version", Application::Version()}});
    // Holds `data` by reference, so that object must outlive the request.
    const auto joined = [&data, end, onSuccess, onError](const LeagueInfo& info) {
        // A negative id means that no league was given: nothing is stored, and the caller gets its
        // error callback, if it set one.
        if (info.Id < 0) return onError ? onError() : void();
        const SaveBatch batch;  // the new end must never be stored with the old id
        data.OnNewLeagueInitialized(end);
        if (onSuccess) onSuccess(info);
    };
    return Networker::Get<LeagueInfo>(url, joined, onError).Subscribe();
}

Disposable LeagueNetworker::GetLeagueLeaderboard(std::int32_t league, std::function<void(const LeagueTable&)> onSuccess,
                                                 std::function<void(const ServerAnswer&)> onError) {
    const auto answered = [onSuccess, onError](const ResponseInfo<LeagueTable>& answer) {
        constexpr std::size_t MostContestants = 100;
        // A table of more than 100 rows is treated as a failure. `onSuccess` is called without a
        // check and must not be empty, whereas `onError` may be.
        if (answer.IsSuccess() && answer.response && answer.response->size() <= MostContestants) {
            onSuccess(LeagueBotsHelper::AddBots(*answer.response, LeagueData::Current().Level()));
        } else if (onError) {
            onError(answer);
        }
    };
    return Networker::Get<LeagueTable>(LeagueAddress("leagueleaderboard", {{"league_id", std::to_string(league)}}),
                                       answered)
        .Subscribe();
}

// `data` is read only while the address is built, so it needn't outlive the call.
Disposable LeagueNetworker::SkipLeagueId(const LeagueData& data, std::function<void(const std::string&)> onSuccess,
                                         std::function<void()> onError) {
    const std::string url = LeagueAddress("leagueskip", {{"league_id", std::to_string(data.ID())}});
    return Networker::Get<std::string>(url, std::move(onSuccess), std::move(onError)).Subscribe();
}

}  // namespace Vrumble
