#pragma once

#include "engine/scene/Handle.h"
#include "ride/CarInitableBehaviourService.h"

namespace Engine {
class Canvas;
}

namespace Vrumble {

/// Warns of police that comes straight at the player. Players can switch it off in their settings; each ride begins
/// with what its mode allows.
class FrontalAlertService final : public CarInitableBehaviourService {
    DECLARE_TYPE(FrontalAlertService)
public:
    void Init(VehicleController& player) override;

    bool IsAlert() const;

private:
    void FollowSettings();
    void Activate();
    void Deactivate();
    void CheckFrontalImpact();
    void Count(const VehicleController& police);
    void PointTo(const VehicleController& police);
    void Report() const;

    float deviance = 2;            ///< degrees from where the car heads that count as straight ahead
    int frameInterval = 4;         ///< from one check to the next
    Handle<Canvas> window;         ///< seen while there is an alert
    Handle<Transform> alertArrow;  ///< turns to where the police is on the screen; unturned it shows up

    Handle<VehicleController> car;
    bool hasRideBegun = false;
    int defaultAlerts = 0;      ///< of this ride
    int punishAlerts = 0;       ///< by police that was put in the player's way
    double lastAlertTime = 0;   ///< game time at which the last alert began
    double lastAlertFrame = 0;  ///< game time of the last check that found something
    Disposable crash;
    Disposable update;
};

}  // namespace Vrumble
