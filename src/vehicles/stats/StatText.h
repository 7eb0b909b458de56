/*
 * Writes each entry of a map as a bracketed name and value, in the map's own order, with commas
 * between them.
 */
#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"

namespace Vrumble {

/// "[armor, 1.5], [boost, 10]"
template <class Map>
std::string StatText(const Map& stats) {
    std::vector<std::string> entries;
    for (const auto& [name, value] : stats) entries.push_back("[" + name + ", " + ToText(value) + "]");
    return Join(entries, ", ");
}

}  // namespace Vrumble
