#pragma once

#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

namespace Engine {

/// One step of a critically damped spring towards the target, which it reaches in about `smoothTime` seconds and never
/// passes. The caller keeps the velocity from step to step. Any frame length gives the same path.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime);
Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime);
Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime);

}  // namespace Engine
