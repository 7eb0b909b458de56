#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class VehicleController;

/// Makes all police small. So far only what the police ask of it; nobody can have it yet.
class Shrink {
public:
    /// It is at work: whoever comes now has to be small, too.
    static bool ShouldShrink() { return false; }
    static void ShrinkCar(VehicleController&) {}
};

}  // namespace Vrumble
