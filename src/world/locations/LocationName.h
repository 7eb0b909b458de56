#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A location in designer data, by the name of its asset.
struct LocationName {
    REFLECT_RECORD(LocationName, FIELDS(name))

    std::string name;
};

}  // namespace Vrumble
