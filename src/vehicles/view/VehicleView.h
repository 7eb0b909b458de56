#pragma once

#include <string_view>
#include <vector>
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/view/ProgressionElement.h"

namespace Engine {
class Shape;
}  // namespace Engine

namespace Vrumble {

class CarDamageFX;

/// A skin of a vehicle. Its hull leans as the driver steers and speeds up, smokes when it is hurt and burns out.
class VehicleView : public Component, public IVehicleView {
    DECLARE_TYPE(VehicleView)
public:
    std::string SkinName() const override { return Name(); }
    /// The renderers, with the upgrade parts of all levels, shown or not.
    std::vector<Renderer*> Renderers() const override;
    /// The first renderer; null without any.
    Shape* Hull() const;
    std::vector<Shape*> GetHullRenderers() const;
    VehicleAudioSystem* AudioSystem() const override { return audioSystem; }
    /// Null for one that doesn't smoke.
    CarDamageFX* DamageFX() const { return damageFX; }
    /// Seen by some camera.
    bool IsVisible() const;

    /// A view that lists no renderers takes all that are on or below its object. It runs when the view is created.
    void InspectValidity();

    void OnLaunch() override;
    void OnStop() override;
    void OnReceiveDriveInput(DrivingInput input, float speedCoeff) override;
    /// The vehicle burns out. When a camera sees it, it blows up.
    void OnCrash(const DamageSource& source) override;
    void OnIntegrityChanged(float takedDamage, float integrity) override;
    void ActualizeProgressionElements(int currentLevel) override;

protected:
    VehicleView() = default;

    void OnCreate() override;
    /// What else happens to a wreck that is seen. The body may be null.
    virtual void OnCreateDamageEffects(const Body* /*wrecked*/) {}

    /// Gives it the usual sounds unless it has its own. Only for what drives: there are many parked cars.
    void FindSounds();
    /// Goes one frame's way towards the slope that the driver's last input asks for.
    void Lean();
    /// Makes the parts of the hull's mesh whose names begin like that renderers of their own.
    std::vector<Shape*> TakeApart(std::string_view beginning);

    Handle<VehiclePhysicalModel> model;  ///< while it is connected

private:
    std::vector<Shape*> Shapes() const;

    std::vector<Handle<Shape>> renderers;  ///< the hull first
    int hullPartCount = 1;                 ///< so many of the first renderers are the hull
    Handle<Transform> rotatableHullRoot;   ///< what leans; the hull when none is set
    /// Degrees: x when it speeds up from standing, z when it steers at full speed.
    Vector3 maxHullSlopeAngles{4, 0, 12};
    float hullSlopeLerpFactor = 5;  ///< the part of the way there that it leans in a second
    Handle<VehicleAudioSystem> audioSystem;
    std::vector<ProgressionElement> progressionElements;
    EventList<> onCrash;

    Handle<CarDamageFX> damageFX;
    Vector3 wantedSlope;  ///< degrees
};

}  // namespace Vrumble
