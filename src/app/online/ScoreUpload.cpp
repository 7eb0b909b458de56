#include <algorithm>
#include <cstdint>

#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "core/web/Encrypter.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

namespace {

/// In seconds since 1970. The server takes an exact repetition for a ride that it has, so each upload gets a second of
/// its own: what an advert adds to a ride may follow at once, and be as much.
std::int64_t NextUploadTime() {
    static std::int64_t last = 0;
    return last = std::max(DateTime::UnixNow(), last + 1);
}

}  // namespace

std::string Networker::CreateScoreURL(std::int64_t points, std::int32_t build) {
    const std::string id = Profile::DeviceId();
    const std::string score = std::to_string(points);
    const std::string& name = Profile::Name();
    const std::string time = std::to_string(NextUploadTime());
    const std::string& version = Application::Version();
    const std::string buildText = std::to_string(build);
    const PlayerRecord& record = PlayerRecord::Current();

    const std::string url = CreateActualURL(
        "sendscore", {{"user_id", id},
                      {"score", score},
                      {"crashes", std::to_string(record.crashes())},
                      {"user_name", name},
                      {"datetime", time},
                      {"app_version", version},
                      {"app_build", buildText},
                      {"platform", Device::Current().platform},
                      {"hash", Encrypter::ComputeMD5WithSecretKey(id + score + name + time + version + buildText)}});
    const std::optional<std::int32_t> league = record.activeLeague();
    return league ? AddParamsToURL(url, {{"league_id", std::to_string(*league)}}) : url;
}

bool Networker::HasArrived(const HttpRequest& request, const ServerAnswer& answer) {
    return request.Result() == HttpResult::Success && answer.IsFromServer();
}

void Networker::KeepScore(std::int64_t points, bool continuesRide) {
    NetworkDebt& debt = NetworkDebt::Current();
    continuesRide ? debt.AddScoreFailedToSend(points) : debt.SetScoreFailedToSend(points);
}

}  // namespace Vrumble
