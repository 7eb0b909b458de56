#pragma once

#include <queue>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble::Deathmatching {

/// The log "deathmatch", which gathers its lines until a ride ends.
namespace DeathmatchLog {

void Print(std::string message);
/// Takes all lines out of the queue.
void Report(std::queue<std::string>& report);
void Release();

}  // namespace DeathmatchLog

}  // namespace Vrumble::Deathmatching
