#pragma once

#include <string_view>

#include "app/abtests/AbGroup.h"

namespace Vrumble {

/// Groups that don't come from the server.
class DefaultAbTests {
public:
    /// Some tests are over, and their outcome is fixed: it wins over whatever the server says.
    static bool IsHardcodedGroup(std::string_view testName, AbGroup& group);
    /// The group of a player for whom no server has chosen one.
    static AbGroup GetGroupForTest(std::string_view testName);
};

}  // namespace Vrumble
