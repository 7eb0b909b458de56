/*
 * Uploads a score under a player id and name that the test chooses, without waiting for the
 * answer. The test has to play frames itself and look for the effect on the server.
 */
#pragma once

#include <cstdint>
#include <string>

#include "app/online/Networker.h"
#include "core/web/UrlBuilder.h"

namespace Vrumble {

/// Sends the game server a ride of somebody else.
inline void UploadScoreOf(const std::string& id, const std::string& name, std::int64_t points, int league = -1) {
    // The league is sent even when the caller names none, as league_id=-1.
    const UrlBuilder address = Networker::CreateActualBuilder("sendscore", {{"user_id", id},
                                                                            {"score", std::to_string(points)},
                                                                            {"user_name", name},
                                                                            {"datetime", "1"},
                                                                            {"app_version", "1"},
                                                                            {"app_build", "1"}})
                                   .AddParameter_NonHashashable("crashes", "1")
                                   .AddParameter_NonHashashable("platform", "test")
                                   .AddParameter_NonHashashable("league_id", std::to_string(league));
    // Subscribes without callbacks, so neither the answer nor a failure reaches the caller.
    Networker::BaseGetRequest(address.ToUrl()).Subscribe().KeepForever();
}

}  // namespace Vrumble
