#include "world/map/SectorId.h"

#include <unordered_set>

namespace Vrumble {

SectorId::SectorId(const std::string& name) {
    static auto& names = *new std::unordered_set<std::string>();
    this->name = &*names.insert(name).first;
}

}  // namespace Vrumble
