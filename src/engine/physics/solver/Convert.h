#pragma once

#include "engine/math/Quaternion.h"

class btQuaternion;
class btVector3;

namespace Engine {

// Between the engine's values and the solver's. Templates, so that nobody gets the solver's headers through this one.

template <class V = btVector3>
V ToSolver(Vector3 v) {
    return V(v.x, v.y, v.z);
}
template <class Q = btQuaternion>
Q ToSolver(Quaternion q) {
    return Q(q.x, q.y, q.z, q.w);
}
template <class T>
T PlaceForSolver(Vector3 position, Quaternion rotation) {
    return T(ToSolver(rotation), ToSolver(position));
}

template <class V>
Vector3 FromSolver(const V& v) {
    return {v.x(), v.y(), v.z()};
}
template <class Q>
Quaternion TurnFromSolver(const Q& q) {
    return {q.x(), q.y(), q.z(), q.w()};
}

}  // namespace Engine
