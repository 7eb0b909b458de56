#pragma once

#include <cstddef>
#include <functional>

#include "vehicles/IVehicleInfo.h"

namespace Vrumble {

/// Two things stand for the same car when their model names are equal. A missing one has none.
struct VehicleInfoEqualityComparer {
    static bool Equals(const IVehicleInfo* x, const IVehicleInfo* y) { return NameOf(x) == NameOf(y); }
    static std::size_t GetHashCode(const IVehicleInfo* info) {
        return info ? std::hash<std::string>()(info->ModelName()) : 0;
    }

private:
    static std::string NameOf(const IVehicleInfo* info) { return info ? info->ModelName() : ""; }
};

}  // namespace Vrumble
