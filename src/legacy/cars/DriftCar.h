#pragma once

#include <vector>

#include "carlogic/wheels/Wheel.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/math/AnimationCurve.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
class Line;
}  // namespace Engine

namespace Vrumble::Legacy {

class CarSound_old;

/// What the two kinds of car in the first game share: a body that is turned and pushed along, a hull that leans, skid
/// marks, paint, something in tow, and the player's points for drifting. Speeds are in km/h.
class DriftCar : public Component {
    DECLARE_TYPE(DriftCar)

public:
    /// `Drift` above this leaves marks and scores.
    static constexpr float DriftThreshold = 0.75f;

    bool IsPlayer() const { return isPlayer; }
    Body& GetBody() const { return *body; }
    SceneObject& Hull() const { return *hull; }

    /// The steering from -1, left, to 1. Setting it starts the car.
    float SteerInput() const { return steerInput; }
    void SetSteerInput(float value);
    bool IsStarted() const { return started; }

    float Speed() const { return speed; }
    float MaxSpeed() const { return maxSpeed; }
    /// The part of its top speed times the steering.
    float Drift() const { return drift; }

protected:
    struct SkidMark {
        REFLECT_RECORD(SkidMark, FIELDS(wheel, trail, smoke))

        Handle<Wheel> wheel;
        Handle<Trail> trail;
        Handle<Particles> smoke;
    };

    DriftCar() = default;

    void OnCreate() override;
    void OnFrame() override;
    void OnPhysicsStep() override;
    void OnDestroy() override;

    /// The speed at which `speedKoeff` is 1.
    virtual float TopSpeed() const = 0;
    /// Takes one physics step. `slip` is the sideways part of the car's movement, from -1 to 1.
    virtual void Drive(float slip) = 0;
    virtual void PlaySound(int driftingWheels) = 0;

    bool IsRunning() const { return started && !stop; }
    float Torque(float grip) const { return grip * maxTorque * torqueCurve.Evaluate(speedKoeff); }
    void TurnBody();
    void Push(float grip);

    bool isPlayer = false;
    std::vector<Handle<Wheel>> wheels;
    std::vector<Handle<Transform>> paintPoints;
    Handle<Trail> paintTrail;  ///< template
    float maxSpeed = 90;
    AnimationCurve rpm = AnimationCurve::Linear(0, 0, 1, 1);  ///< this and all curves go over `speedKoeff`
    Handle<CarSound_old> carSound;

    float steerInput = 0;
    bool started = false;
    bool stop = false;
    float speed = 0;
    float speedKoeff = 0;  ///< the part of its top speed
    float drift = 0;
    float paint = 0;  ///< 1 when fresh
    std::vector<Handle<Trail>> paintTrails;

private:
    void TiltHull();
    int MarkSkids();

    Handle<Transform> com;        ///< the centre of mass
    Handle<SceneObject> towable;  ///< a child at first, then a body of its own
    Handle<Line> towLine;
    std::vector<Handle<Transform>> towPoints;
    Handle<SceneObject> hull;
    float hullMaxSidewaysAngle = 0;  ///< degrees
    float hullMaxForwardAngle = 0;   ///< degrees
    std::vector<SkidMark> skidMarks;
    AnimationCurve torqueCurve = AnimationCurve::Linear(0, 1, 1, 1);
    float maxTorque = 0;  ///< N·m on each wheel
    AnimationCurve boostCurve = AnimationCurve::Linear(0, 1, 1, 1);
    float maxBoost = 0;  ///< m/s²
    AnimationCurve turnCurve = AnimationCurve::Linear(0, 0, 1, 1);
    float maxTurn = 0;       ///< degrees in a physics step
    float sidewaysDrag = 0;  ///< N for each m/s of a slide; below 0 it catches the slide

    Handle<Body> body;
    float hullRoll = 0;  ///< degrees
};

}  // namespace Vrumble::Legacy
