#pragma once

#include "world/interaction/InteractionEntry.h"

namespace Vrumble {

class VehicleController;

/// Who touched the thing, and whether the player sees it.
namespace InteractionExtensions {

/// Whether the ride camera has the place in view: the first point of contact, without one the middle of who came.
bool IsVisible(const Interaction& interaction);

/// The body of whatever set off the interaction; null when it has none.
Body* GetActivatorBody(const Interaction& interaction);
inline bool HasActivatorBody(const Interaction& interaction) {
    return GetActivatorBody(interaction);
}
/// Null when it is no registered vehicle.
VehicleController* GetActivatorCar(const Interaction& interaction);
inline bool IsActivatorCar(const Interaction& interaction) {
    return GetActivatorCar(interaction);
}
bool IsActivatorPlayer(const Interaction& interaction);

}  // namespace InteractionExtensions

}  // namespace Vrumble
