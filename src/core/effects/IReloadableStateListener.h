#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Hears what a reloadable effect has just begun to do.
class IReloadableStateListener {
public:
    virtual ~IReloadableStateListener() = default;

    virtual void OnActivate() {}
    virtual void OnReloadStart() {}
    /// Called when the effect is ready again.
    virtual void OnReloadEnd() {}
};

}  // namespace Vrumble
