#pragma once

#include "core/Vrumble.h"

namespace Engine {
class SceneObject;
class Body;
class Collider;
struct Collision;
}  // namespace Engine

namespace Vrumble {

class VehicleController;

/// What counts as a car, and as one that is still in the game.
namespace CarExtensions {

/// Whether the car has its body and isn't wrecked. False for none.
bool IsInGame(const VehicleController* car);

/// The vehicle that a registered body, or something solid on it, belongs to; null when it is none.
VehicleController* GetCar(const Body* body);
VehicleController* GetCar(const Collider& collider);
inline bool IsCar(const Body* body) {
    return GetCar(body);
}
inline bool IsCar(const Collider& collider) {
    return GetCar(collider);
}

/// Whether a body, or something solid on it, belongs to the player's car.
bool IsPlayer(const Body* body);
bool IsPlayer(const Collider& collider);
bool IsPlayerControlled(const VehicleController* car);
inline bool IsCarNotPlayer(const Collider& collider) {
    return IsCar(collider) && !IsPlayer(collider);
}

/// A camera has it in its picture.
bool IsSeen(const VehicleController& car);
/// The left wheel of its first axle touches the ground. False without wheels.
bool IsGrounded(const VehicleController& car);
/// Nothing but wrecks stands that far behind the car's middle.
bool IsBackwardAvailable(const VehicleController& car, float distance);

/// The load of its engine, for sounds and overlays. No car tells it yet.
inline float AverageRPMCoeff(const VehicleController&) {
    return 0;
}
/// Makes it a thing to look at, which stays where it is put.
void SetAsPreview(const VehicleController& car);

/// How hard a car is hurt by what it met, by its tag and layer. 0 for the ground and what is ignored.
float GetDamageTLCoefficient(const Collision& collision);
float GetDamageTLCoefficient(const SceneObject& object);
/// False for the ground and what is ignored.
bool IsDamager(const SceneObject& object);

}  // namespace CarExtensions

}  // namespace Vrumble
