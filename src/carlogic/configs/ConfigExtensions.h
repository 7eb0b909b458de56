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

inline constexpr float minDiffThreshold = 0.002f;

/// The differences that are larger than `minDiffThreshold`, up or down.
Differences GetDifferences(Differences differences);
/// What `GetDifferences` leaves, green above 0 and red below, three on a line.
std::string GetDiffsInfo(const Differences& differences);

/// What a flat configuration tells of its differences from 0.01 on: with signs, in colours, three on a line. "" when
/// there are none.
std::string Report(Differences differences, bool endsWithSeparator);

/// "Configs/Car/" and the model's name without any "IS".
std::string GetConfigPath(const std::string& carName);
/// Hands the text of the model's built-in configuration to `parse`. False when there is none, and when `parse` raises
/// DataError; the console then names the file.
bool TryParseResource(const std::string& carName, const std::function<void(const std::string&)>& parse);

}  // namespace ConfigExtensions

}  // namespace Vrumble
