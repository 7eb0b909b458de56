#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class AIDemeanor;

/// Sends the older police car on its object after the player when the ride begins.
class DemeanorStarter final : public Component {
    DECLARE_TYPE(DemeanorStarter)
protected:
    void OnCreate() override;

private:
    Handle<AIDemeanor> demeanor;
    float delay = 3;  ///< seconds that the player gets as a head start
};

}  // namespace Vrumble
