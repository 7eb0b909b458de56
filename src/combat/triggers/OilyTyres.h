#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// Sits on a car while that skids: its tyres hardly hold sideways, and it spins.
class OilyTyres final : public Component {
    DECLARE_TYPE(OilyTyres)
public:
    /// `spin` is in degrees a second at full speed. False for a car without wheels, and for one that skids already.
    static bool Coat(VehicleController& car, float seconds, float spin);

protected:
    void OnPhysicsStep() override;
    void OnDestroy() override;

private:
    void MultiplyGrip(float factor) const;

    Handle<VehicleController> car;
    float turnRate = 0;  ///< radians a second, to the right
};

}  // namespace Vrumble
