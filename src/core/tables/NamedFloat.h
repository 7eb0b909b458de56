#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A number that designers call by a name. Two with the same name are equal, whatever their numbers.
struct NamedFloat {
    DECLARE_RECORD(NamedFloat)

    std::string name;
    float value = 0;

    bool operator==(const NamedFloat& other) const { return name == other.name; }
};

}  // namespace Vrumble
