#pragma once

#include "core/Vrumble.h"
#include "engine/events/Stream.h"

namespace Vrumble::WeaponSystem {

class GunController;

/// Bursts as streams: subscribing fires, disposing ceases fire.
namespace GunControllerExtensions {

/// As many of the shots as the clip has now: the first at once, the others no faster than the gun can.
Stream<Unit> ObservableBurstAttack(GunController& gun, int burstLength, float preferredInterval);
/// A burst, and a reload after it. Completes when the reload is over.
Stream<Unit> ObservableBurstThenReload(GunController& gun, int burstLength, float preferredInterval);

}  // namespace GunControllerExtensions

}  // namespace Vrumble::WeaponSystem
