#pragma once

#include "combat/powerups/Powerup.h"
#include "vehicles/registry/SimpleVehicleTargeter.h"

namespace Vrumble {

class GhostForm;

/// Nothing hurts the car, and it drives through all others.
class Ghost final : public Powerup {
    DECLARE_TYPE(Ghost)
public:
    float Duration() const override { return duration; }
    void SetDuration(float value) override { duration = value; }
    SimpleVehicleTargeter* Targeter() override { return &targeter; }

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    float duration = 7;  ///< seconds
    SimpleVehicleTargeter targeter;
    Handle<GhostForm> form;
};

}  // namespace Vrumble
