#pragma once

#include <functional>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Vector2.h"
#include "engine/physics/Body.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// The rig that carries the ride's camera after the player's car.
///
/// It leads the car in the direction it moves, shows more of the world the faster it is, and turns behind it while the
/// player drives straight on. Whatever asks what the player can see asks its camera.
class CameraScript final : public DisposableBehaviour {
    DECLARE_TYPE(CameraScript)
public:
    /// The phases of the first-generation game. The rig circles a car in `Selection` and rests in `GameOver`.
    enum class GameStates { Start = 0, Help = 1, Selection = 2, Game = 3, GameOver = 4 };
    /// Stays at the start unless the first-generation game is played.
    static GameStates& GameState();

    /// The one created last; empty once it is gone.
    static Handle<CameraScript> Instance();

    Camera* Cam() const { return cam; }

    /// `speedCoefficient` tells the body's speed as a part of its maximum.
    void SetTarget(Body& body, std::function<float()> speedCoefficient);
    /// Moves the camera to its place at once, with the picture's size for that speed.
    void MoveImmediate();
    void MoveImmediate(float speedCoefficient);
    /// The size is half the picture's height in m.
    float CalcTargetOrthSize(float speedCoefficient) const;

    void Shake();

    /// A designer's note of how far the player sees; the rig has no use for it.
    Vector3 VisibleRadius() const { return visibleRadius; }
    void SetVisibleRadius(Vector3 value) { visibleRadius = value; }
    void CalcViewingRadius() {}

    bool Rotatable() const { return rotatable; }
    /// Switched off, the camera looks again as it did at first.
    void SetRotatable(bool value);

protected:
    void OnCreate() override;
    void OnLateFrame() override;

private:
    void Follow(VehicleController& player);
    void ShowSelection();
    void Lead(float speedCoefficient);
    void Move();
    void TurnBehindTarget(float speedCoefficient);

    Vector3 visibleRadius;            ///< m
    Vector3 positionOffset{8, 4, 8};  ///< m; the orbit around a car on display, and its height
    float maxForwardOffset = 1;       ///< m ahead of the car at full speed
    float smoothCoeff = 1;            ///< m/s at which it takes the lead
    bool useLerp = true;              ///< eases towards its place
    float posLerpFactor = 20;         ///< part of the way a second
    float baseEulerY = -50;           ///< degrees from where the car heads
    float rotateFactor = 2;           ///< part of the turn a second at full speed
    float angVelosityThreshold = 5;   ///< (rad/s)²; with a car that spins faster it doesn't turn
    bool controlCameraSize = true;
    bool rotatable = false;
    Vector2 fov{9, 14};  ///< m; half the picture's height at rest and at full speed
    Vector3 offset;      ///< m; where the pivot sits in the rig
    Handle<Transform> pivot;
    Handle<Camera> cam;
    Handle<Transform> listener;  ///< hears what the car would hear
    Handle<Animator> animator;   ///< knows the trigger "Crash" and the number "Drift"

    Handle<Body> targetBody;
    std::function<float()> getSpeedCoeff;
    Vector3 startRot;               ///< degrees
    Vector3 smoothedForwardOffset;  ///< m
};

}  // namespace Vrumble
