#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"

/// Names that players have, and those that they may give themselves.
namespace Vrumble::PlayerNames {

/// Such as "NitroRacer#4821"; the same for the same seed.
std::string GenerateName(std::uint64_t seed);

/// Only letters a to z, digits, "#", "_" and "-". An empty name passes, so that it can be typed.
bool IsValidName_Fast(const std::string& name);
/// Also long enough, short enough, and without forbidden words.
bool IsValidName_Full(const std::string& name);
/// By the words in the resource "forbidden_words", one a line, each a regular expression in small letters.
bool IsForbidden(const std::string& name);

}  // namespace Vrumble::PlayerNames
