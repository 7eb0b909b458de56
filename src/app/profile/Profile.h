#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Who plays.
class Profile {
public:
    /// Under which servers know the player: the analytics' name for the device.
    static std::string DeviceId();

    static const std::string& Name();
    static void SetName(std::string name);
};

}  // namespace Vrumble
