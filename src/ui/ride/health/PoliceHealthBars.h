#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Hangs a bar over each police car as soon as something has hurt it.
class PoliceHealthBars final : public Component {
    DECLARE_TYPE(PoliceHealthBars)
protected:
    void OnFrame() override;
};

}  // namespace Vrumble
