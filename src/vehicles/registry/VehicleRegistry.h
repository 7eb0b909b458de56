#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// A car on the road.
class IVehicle {
public:
    virtual ~IVehicle() = default;
    virtual bool IsValid() const = 0;
    /// Whether its hull has given in.
    virtual bool IsCrashed() const = 0;
    /// 1 at its engine's highest speed.
    virtual float GetSpeedCoeff() const = 0;
};

/// The cars of the ride. So far it only knows who the player is.
class VehicleRegistry {
public:
    /// Null when there is none.
    static IVehicle* CurrentPlayer() { return player; }
    static void RegisterPlayer(IVehicle* vehicle) { player = vehicle; }

private:
    inline static IVehicle* player = nullptr;
};

}  // namespace Vrumble
