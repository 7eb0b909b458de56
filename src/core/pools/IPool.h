#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Free scene objects, each known by one of its components, that are taken and put back in place of being made and
/// destroyed.
class IPool {
public:
    virtual ~IPool() = default;

    /// The number of free items.
    virtual std::size_t Count() const = 0;
    /// Makes sure that this many are free.
    virtual void PreCreation(int count) = 0;
    virtual Component* GetItem() = 0;
    /// Raises ConversionError for nothing and for a component of another type.
    virtual void PutBack(Component* item) = 0;
};

}  // namespace Vrumble
