#pragma once

#include <vector>

#include "core/tables/NamedFloat.h"
#include "engine/events/Disposable.h"

namespace Vrumble {

/// Changes numbers that all materials see.
class ShaderGlobalChanger {
    REFLECT_RECORD(ShaderGlobalChanger, FIELDS(floats))
public:
    ShaderGlobalChanger() = default;
    explicit ShaderGlobalChanger(std::vector<NamedFloat> floats) : floats(std::move(floats)) {}

    /// Disposing the result brings back what they were before.
    Disposable Apply() const;

private:
    std::vector<NamedFloat> floats;
};

}  // namespace Vrumble
