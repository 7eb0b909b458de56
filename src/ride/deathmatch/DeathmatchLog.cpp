/*
 * Sends all lines to one log, made on first use. Instant writing is switched off there, so that
 * text gathers until `Release` is called at the end.
 */
#include "ride/deathmatch/DeathmatchLog.h"

#include <utility>

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"

namespace Vrumble::Deathmatching::DeathmatchLog {

namespace {

Log& File() {
    static FirstUse<Log> log("deathmatch", Log::Options::Create_16KB());
    if (log->WriteInstantly()) log->SetWriteInstantly(false);
    return log;
}

}  // namespace

void Print(std::string message) {
    File().AddText(std::move(message));
}

void Report(std::queue<std::string>& report) {
    if (!report.empty()) File().AddLines(report);
}

void Release() {
    File().ReleaseAllInfo("on destroy");
}

}  // namespace Vrumble::Deathmatching::DeathmatchLog
