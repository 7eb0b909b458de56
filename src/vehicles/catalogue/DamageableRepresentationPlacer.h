#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Parks some car at its own place, forwards or backwards, when its scene starts.
class DamageableRepresentationPlacer final : public Component {
    DECLARE_TYPE(DamageableRepresentationPlacer)
protected:
    void OnStart() override;
};

}  // namespace Vrumble
