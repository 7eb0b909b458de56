#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// The assets that a designer grouped under a label: the paths that `Labels/<label>.txt` lists, one on each line. A
/// folder's path with "/" at the end stands for everything directly in it; "//" begins a comment. Nothing for an
/// unknown label; raises DataError for a line that names nothing.
std::vector<std::string> ReadLabel(std::string_view label);

}  // namespace Engine
