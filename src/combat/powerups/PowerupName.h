#pragma once

#include <algorithm>

#include "combat/powerups/Powerup.h"
#include "core/names/NameAnnotation.h"

namespace Vrumble {

/// A powerup that a designer has chosen, by its class name.
class PowerupName {
    REFLECT_RECORD(PowerupName, NAMED_FIELD(value, PowerupPopup().OrNone()))

public:
    PowerupName() = default;
    PowerupName(std::string value) : value(std::move(value)) {}

    const std::string& Value() const { return value; }
    operator const std::string&() const { return value; }
    bool Exists() const { return std::ranges::count(Powerup::GetTypeNames(), value) > 0; }
    /// Whether the powerup exists and the current mode allows it.
    bool ExistsAndAllowed() const { return Exists() && !Powerup::IsGamemodeExcluded(value); }

private:
    std::string value;
};

}  // namespace Vrumble
