/*
 * Moves numbers and vectors towards a target with one shared template, Damp(). Each step starts
 * from the velocity that the last one left, so every moving value needs a velocity of its own.
 */
#include "engine/math/SmoothDamp.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

float Dot(float a, float b) {
    return a * b;
}

template <class Value>
Value Damp(Value current, Value target, Value& velocity, float smoothTime, float deltaTime) {
    // The lower limit keeps a smoothTime of 0 from dividing by zero.
    const float omega = 2 / std::max(smoothTime, 1e-4f);
    const float decay = std::exp(-omega * deltaTime);
    const Value distance = current - target;
    const Value push = (velocity + distance * omega) * deltaTime;
    const Value next = target + (distance + push) * decay;
    // Opposite directions before and after mean that the target was passed: from 10 to -1 around 0
    // gives -10.
    if (Dot(distance, next - target) < 0) {
        velocity = {};
        return target;
    }
    velocity = (velocity - push * omega) * decay;
    return next;
}

}  // namespace

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    return Damp(current, target, velocity, smoothTime, deltaTime);
}

Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime) {
    return Damp(current, target, velocity, smoothTime, deltaTime);
}

Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime) {
    return Damp(current, target, velocity, smoothTime, deltaTime);
}

}  // namespace Engine
