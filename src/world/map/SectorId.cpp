/*
 * Keeps one copy of each name in a set whose elements stay at their address as it grows, so
 * comparing pointers compares names.
 */
#include "world/map/SectorId.h"

#include <unordered_set>

#include "engine/base/FirstUse.h"

namespace Vrumble {

SectorId::SectorId(const std::string& name) {
    static FirstUse<std::unordered_set<std::string>> names;
    this->name = &*names->insert(name).first;
}

}  // namespace Vrumble
