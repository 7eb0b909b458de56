#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/view/ProgressionElement.h"

namespace Engine {
class Shape;
}

namespace Vrumble {

class CarDamageFX;
class VehicleAudioSystem;

/// A car as it is seen. The hull leans as the driver steers and speeds up; the parts of its mesh that are called
/// "wheel0", "wheel1"… turn with the wheels of the physical model, two for each axle, the left one first.
class WheeledVehicleView final : public Component, public IVehicleView {
    DECLARE_TYPE(WheeledVehicleView)
public:
    /// Seen by some camera.
    bool IsVisible() const;

    void Connect(VehiclePhysicalModel& value) override { model = &value; }
    void Disconnect() override { model = nullptr; }
    void OnLaunch() override;
    void OnStop() override;
    void OnReceiveDriveInput(DrivingInput input, float speedCoeff) override;
    /// It burns out, with a blast when somebody sees it.
    void OnCrash(const DamageSource& source) override;
    void OnIntegrityChanged(float takedDamage, float integrity) override;
    void ActualizeProgressionElements(int currentLevel) override;

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void MakeWheels();
    void Lean();
    void TurnWheels();

    Handle<Shape> hull;
    /// Degrees: x when it speeds up from standing, z when it steers at full speed.
    Vector3 maxHullSlopeAngles{4, 0, 12};
    float hullSlopeLerpFactor = 5;  ///< the part of the way there that it leans in a second
    std::vector<ProgressionElement> progressionElements;

    std::vector<Handle<Shape>> wheels;
    Handle<VehiclePhysicalModel> model;
    Handle<VehicleAudioSystem> audioSystem;  ///< none for a silent one
    Handle<CarDamageFX> damageFX;            ///< none for one that doesn't smoke
    Vector3 wantedSlope;                     ///< degrees
};

}  // namespace Vrumble
