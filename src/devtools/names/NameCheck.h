#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Looks at every `NAMED_FIELD` in the resources, and returns those whose text isn't in their list, each with its file
/// and field. An empty list checks nothing. Files that can't be read are left to `CheckResources`.
std::vector<std::string> CheckNamesInResources();

}  // namespace Vrumble
