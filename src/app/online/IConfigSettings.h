#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

class ConfigBundle;

/// Keys, and the plain JSON of what belongs to each.
using ConfigContainers = std::vector<std::pair<std::string, std::string>>;

/// Settings that the server may change after release.
class IConfigSettings {
public:
    virtual ~IConfigSettings() = default;

    /// Raises DataError when a new bundle holds values that these settings refuse. The bundle before it stays then.
    virtual void Validate(const ConfigBundle&) const {}
    /// Takes from `RemoteConfig::TryGetFromBundle` what is there. Says for the log how it went.
    virtual std::string Actualize() = 0;
    /// Everything that `Actualize` looks for, as it is now.
    virtual ConfigContainers GetPackableContainers() = 0;
};

}  // namespace Vrumble
