#pragma once

#include <cstdint>

#include "engine/math/Color.h"
#include "engine/math/Vector3.h"

namespace Engine {

/// A row of random values that a seed determines: the same with every compiler and in every run. A copy goes on
/// from where the original stands, so copying keeps a state and assigning brings it back.
///
/// Draw into variables or in braces, `Vector3{r.Real(0, 1), r.Real(0, 1)}`: compilers evaluate the arguments of a call
/// in any order.
class Random {
public:
    explicit Random(std::uint64_t seed);

    /// The one that the whole game draws from. It starts differently in every run, unless it is assigned a seeded one.
    static Random& Shared();

    /// A number from 0 to below `count`.
    int Below(int count) { return Integer(0, count); }
    /// A number from `first` to before `end`, which may also lie below it. `first` when both are equal.
    int Integer(int first, int end);
    /// A number between the two, both included.
    float Real(float first, float last);
    Vector3 InUnitBall();
    /// A colour of any hue, saturation and brightness.
    Color AnyColor();

private:
    std::uint32_t Next();

    std::uint64_t state = 0;
};

}  // namespace Engine
