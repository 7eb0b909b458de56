/*
 * Sends league messages to one log, which is created at the first message and shared by all
 * callers.
 */
#pragma once

#include <string>
#include <utility>

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

/// The log "league".
struct LeagueLog {
    static void Add(std::string message) {
        static FirstUse<Log> log("league", Log::Options::Create_16KB());
        log->AddText(std::move(message));
    }
};

}  // namespace Vrumble
