#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Switches its object's first child on and off.
class ChildActiveSwitcher final : public Component {
    DECLARE_TYPE(ChildActiveSwitcher)
public:
    /// Raises InvalidOperationError without a child.
    void SetChildActive(bool value);
    /// Does nothing without a child.
    void SwitchChildActivity();
};

}  // namespace Vrumble
