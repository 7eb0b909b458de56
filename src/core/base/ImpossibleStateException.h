#pragma once

#include "core/Vrumble.h"
#include "engine/base/Error.h"

namespace Vrumble {

/// Something is as it can never be. Carries the failure that showed it.
class ImpossibleStateException : public Error {
public:
    using Error::Error;
    std::string_view Kind() const noexcept override { return "impossible state"; }
};

}  // namespace Vrumble
