#pragma once

#include <functional>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// The name of a sector template; empty where there is none. Equal names share one text for the life of the process, so
/// that the map can remember very many.
class SectorId {
public:
    SectorId() : SectorId(std::string()) {}
    SectorId(const std::string& name);

    const std::string& Name() const { return *name; }
    operator const std::string&() const { return *name; }
    bool IsEmpty() const { return name->empty(); }
    bool operator==(const SectorId&) const = default;

private:
    friend std::hash<SectorId>;
    const std::string* name;
};

}  // namespace Vrumble

template <>
struct std::hash<Vrumble::SectorId> {
    std::size_t operator()(Vrumble::SectorId id) const noexcept { return std::hash<const std::string*>()(id.name); }
};
