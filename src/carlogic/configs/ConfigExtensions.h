#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// What both forms of an older car's configuration share.
namespace ConfigExtensions {

/// Names of values, each with how much higher it is in the other configuration.
using Differences = std::vector<std::pair<std::string, float>>;

/// The differences worth telling, in colours, three on a line. "" when there are none.
std::string GetDiffsInfo(Differences differences, bool endsWithSeparator);

/// "Configs/Car/" and the model's name without any "IS".
std::string GetConfigPath(const std::string& carName);
/// Hands the text of the model's built-in configuration to `parse`. False when there is none, and when `parse` raises
/// DataError; the console then names the file.
bool TryParseResource(const std::string& carName, const std::function<void(const std::string&)>& parse);

}  // namespace ConfigExtensions

}  // namespace Vrumble
