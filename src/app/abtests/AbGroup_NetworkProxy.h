#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The player's group in one test, as the server tells it.
struct AbGroup_NetworkProxy {
    DECLARE_RECORD(AbGroup_NetworkProxy)

    std::string abname;
    std::int32_t group = 0;
    std::int32_t status = 0;  ///< above 0 while the test is running

    const std::string& TestName() const { return abname; }
    int AbNum() const { return group; }
    bool IsExperimental() const { return group > 0; }
    bool IsActive() const { return status > 0; }
};

}  // namespace Vrumble
