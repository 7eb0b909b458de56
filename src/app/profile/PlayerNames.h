#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"

/// Names that players have, and those that they may give themselves.
namespace Vrumble::PlayerNames {

/// A name such as "NitroRacer#4821"; equal seeds give equal names.
std::string GenerateName(std::uint64_t seed);

/// Only letters a to z, digits, "#", "_" and "-". An empty name passes, so that it can be typed.
bool IsValidName_Fast(const std::string& name);
/// A valid name that is also neither too short nor too long, and has no forbidden words.
bool IsValidName_Full(const std::string& name);
/// Judges by the words in the resource "forbidden_words", one a line, each a regular expression in small letters.
bool IsForbidden(const std::string& name);

}  // namespace Vrumble::PlayerNames
