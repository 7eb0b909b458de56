#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Console.h"

namespace Vrumble {

class VehicleController;

/// Tells where the player's car is.
class VehicleMessages {
public:
    /// Makes the vehicle the player's, in place of the one before.
    static void RegisterPlayer(VehicleController& vehicle);

    static Event<VehicleController&>& PlayerAppeared();
    /// Raised right after the car appears, then whenever it is further away from where it was raised last than
    /// `SetMoveDistance` says.
    static Event<Vector3>& PlayerMoved();
    /// How far a vehicle has to go before its next message, in m; 15 until the map sets the size of its sectors.
    static void SetMoveDistance(float value);

    /// Adds to the log of vehicles.
    static void LogMessage(const std::string& message, LogType type = LogType::Log);
};

}  // namespace Vrumble
