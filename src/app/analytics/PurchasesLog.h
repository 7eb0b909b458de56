#pragma once

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

/// The log "purchases".
inline Log& PurchasesLog() {
    static FirstUse<Log> log("purchases", Log::Options::Create_8KB());
    return log;
}

}  // namespace Vrumble
