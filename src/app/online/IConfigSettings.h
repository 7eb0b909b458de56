#pragma once

#include <string>
#include <utility>
#include <vector>

#include "app/online/KeyObjectFactory.h"

namespace Vrumble {

/// Keys, and the plain JSON of what belongs to each.
using ConfigContainers = std::vector<std::pair<std::string, std::string>>;

/// What settings tell the log after they have taken remote values.
struct ConfigActualizeResult {
    std::string message;

    std::string ToString() const { return message; }
};

/// Settings that the server may change after release.
class IConfigSettings {
public:
    virtual ~IConfigSettings() = default;

    /// Raises DataError when a new bundle holds values that these settings refuse. The bundle before it stays then.
    virtual void Validate(const KeyObjectFactory&) const {}
    /// Takes what the factory has for their keys.
    virtual ConfigActualizeResult Actualize(const KeyObjectFactory& factory) = 0;
    /// Everything that `Actualize` looks for, as it is now.
    virtual ConfigContainers GetPackableContainers() = 0;
};

}  // namespace Vrumble
