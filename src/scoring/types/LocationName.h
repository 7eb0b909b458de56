#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/base/Text.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A location in designer data, by the name of its asset.
struct LocationName {
    DECLARE_RECORD(LocationName)

    std::string name;

    /// False also for blanks.
    bool IsValueValid() const { return !Trim(name).empty(); }
    operator const std::string&() const { return name; }
};

}  // namespace Vrumble
