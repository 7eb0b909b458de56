#pragma once

#include <string_view>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/view/ColorTrailDrawer.h"
#include "vehicles/view/ProgressionElement.h"

namespace Engine {
class Shape;
}

namespace Vrumble {

class CarDamageFX;
struct PhysicalAxle;

/// A car as it is seen. The hull leans as the driver steers and speeds up; the parts of its mesh that are called
/// "wheel0", "wheel1"… turn with the wheels of the physical model, two for each axle, the left one first.
class WheeledVehicleView final : public Component, public IVehicleView {
    DECLARE_TYPE(WheeledVehicleView)
public:
    std::string SkinName() const override { return Name(); }
    std::vector<Renderer*> Renderers() const override;
    VehicleAudioSystem* AudioSystem() const override { return audioSystem; }
    /// Seen by some camera.
    bool IsVisible() const;

    void Connect(VehiclePhysicalModel& value) override;
    void Disconnect() override;
    void OnLaunch() override;
    void OnStop() override;
    void OnReceiveDriveInput(DrivingInput input, float speedCoeff) override;
    /// The car burns out. When a camera sees it, it blows up and its wheels roll away.
    void OnCrash(const DamageSource& source) override;
    void OnIntegrityChanged(float takedDamage, float integrity) override;
    void ActualizeProgressionElements(int currentLevel) override;

    /// Its wheels draw bands of that colour for so many seconds.
    void SetColorSkid(Color color, float time);

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override { Disconnect(); }

private:
    /// The upgrade parts of all levels, shown or not.
    std::vector<Shape*> UpgradeParts() const;
    // Only for what drives or is wrecked: there are many parked cars.

    void FindSounds();
    void MakeWheels();
    /// Makes the parts of the hull's mesh whose names begin like that objects of their own.
    std::vector<Shape*> TakeApart(std::string_view beginning);

    void MakeSkids(const PhysicalAxle& axle);
    void Lean();
    void TurnWheels();
    void ThrowPartsOff(const Body* wrecked);

    Handle<Shape> hull;
    /// Degrees: x when it speeds up from standing, z when it steers at full speed.
    Vector3 maxHullSlopeAngles{4, 0, 12};
    float hullSlopeLerpFactor = 5;  ///< the part of the way there that it leans in a second
    std::vector<ProgressionElement> progressionElements;
    EventList<> onCrash;

    std::vector<Handle<Shape>> wheels;
    Handle<VehiclePhysicalModel> model;
    Handle<VehicleAudioSystem> audioSystem;
    Handle<CarDamageFX> damageFX;  ///< none for one that doesn't smoke
    Vector3 wantedSlope;           ///< degrees
    int frameToken = 0;            ///< for the wheels
    ColorTrailDrawer colorTrails;
    DisposableSet connected;  ///< ends with the next `Disconnect`
};

}  // namespace Vrumble
