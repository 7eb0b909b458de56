#pragma once

#include "engine/scene/Component.h"
#include "vehicles/damage/DamageableRegistry.h"

namespace Vrumble {

/// A scene that has one begins with nothing to hurt.
class DamageableRegistryCleaner final : public Component {
    DECLARE_TYPE(DamageableRegistryCleaner)
protected:
    void OnCreate() override { DamageableRegistry::Clear(); }
};

}  // namespace Vrumble
