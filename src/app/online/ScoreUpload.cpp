/*
 * Builds the URL that reports a score to the game server, and judges whether a request has reached
 * that server. The values of the upload are turned into text once, for the parameters and the hash
 * alike.
 */
#include <cstdint>

#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "core/web/Encrypter.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"

namespace Vrumble {

std::string Networker::CreateScoreURL(const NetworkDebt::Upload& upload, std::int32_t build) {
    const std::string id = Profile::DeviceId();
    const std::string score = std::to_string(upload.points);
    const std::string& name = Profile::Name();
    const std::string time = std::to_string(upload.time);
    const std::string& version = Application::Version();
    const std::string buildText = std::to_string(build);
    const PlayerRecord& record = PlayerRecord::Current();

    // The hash is made of six of the values, joined in this order and without separators. A change
    // of order or of number format here changes the hash.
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
    // Outside a league the parameter is left out altogether, not sent empty.
    const std::optional<std::int32_t> league = record.activeLeague();
    return league ? AddParamsToURL(url, {{"league_id", std::to_string(*league)}}) : url;
}

// A finished transfer isn't enough, since a login page finishes too but has no status. An answer
// with the status "error" does count as arrived.
bool Networker::HasArrived(const HttpRequest& request, const ServerAnswer& answer) {
    return request.Result() == HttpResult::Success && answer.IsFromServer();
}

}  // namespace Vrumble
