#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class DamageSource;
class VehicleController;

/// What follows when the player's car is wrecked.
namespace PlayerCrash {

/// Counts the crash, one thing in each frame. The wreck stays, and after 10 seconds nothing moves it any more.
void OnPlayerCrash(VehicleController& vehicle, const DamageSource& source);
/// Does the same bookkeeping for a ride whose car is whole at its end, and keeps the car from being wrecked after it.
void OnEndWithoutCrash(VehicleController& vehicle);
/// Pays and sends what has come in since the wreck, such as by a late explosion.
void OnResults();
/// Sends the server what the ride has gained since the last time. In casual mode points are money, and paid with that.
void PayAndSendPoints();

}  // namespace PlayerCrash

}  // namespace Vrumble
