#pragma once

#include <map>
#include <string>

#include "devtools/console/Cheat.h"

namespace Vrumble {

/// The commands of the console. Developers know their replies by heart, and scripts compare them: leave them as they
/// are.
namespace Cheats {

const std::map<std::string, Cheat>& All();

}  // namespace Cheats

}  // namespace Vrumble
