#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Looks at the fields in the resources, and returns each `NAMED_FIELD` whose text isn't in its list, and each of the
/// `NEEDED` ones that is left out, with file, line and field. An empty list checks nothing. Files that can't be read
/// are left to `CheckResources`.
std::vector<std::string> CheckNamesInResources();

}  // namespace Vrumble
