#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// The scenes that only developers reach, by `--developer --scene NAME`: every scene that comes after the tutorial's.
namespace DeveloperScenes {

/// The scenes in the order of their indices.
std::vector<std::string> Names();
/// Leads the first switch of scenes there instead of to the menu or the tutorial. Call it right after the loading scene
/// has opened.
void OpenAtStart(const std::string& name);

}  // namespace DeveloperScenes

}  // namespace Vrumble
