#pragma once

#include <string>
#include <vector>

namespace Engine {

/// Loads every file below the resource root and returns what is wrong with them, each once, with file and place. Files
/// that end in ".md" are for people.
std::vector<std::string> CheckResources();

}  // namespace Engine
