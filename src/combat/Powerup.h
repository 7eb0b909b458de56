#pragma once

#include <functional>
#include <memory>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Something that helps the player for a while. There are none yet; who makes them says how in `Creator`.
class Powerup {
public:
    virtual ~Powerup() = default;
    /// The source says in the analytics where it came from. The player gets a notice.
    virtual void Activate(const std::string& source) = 0;

    /// Null when there is none for this ride.
    static std::unique_ptr<Powerup> CreateRandomAvailable() { return Creator() ? Creator()() : nullptr; }
    static std::function<std::unique_ptr<Powerup>()>& Creator() {
        static auto& creator = *new std::function<std::unique_ptr<Powerup>()>();
        return creator;
    }
};

}  // namespace Vrumble
