#pragma once

#include "core/Vrumble.h"

namespace Engine {
struct Placement;
}

namespace Vrumble {

class PlayableArcadeCarAsset;
class VehicleController;

/// Makes the player's car, with its upgrades and last skin. It is registered as the player, drives as the player's
/// fingers say, and waits for its launch.
namespace PlayerCar {

/// The car that is chosen in the garage.
VehicleController& CreatePlayer(const Placement& place);
VehicleController& CreatePlayerFromAsset(const PlayableArcadeCarAsset& asset, const Placement& place);

}  // namespace PlayerCar

}  // namespace Vrumble
