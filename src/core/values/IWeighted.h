#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Something that chance picks the more often, the more it weighs.
class IWeighted {
public:
    virtual ~IWeighted() = default;
    virtual float Weight() const = 0;
};

}  // namespace Vrumble
