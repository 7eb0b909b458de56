#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Engine {
class Sprite;
}

namespace Vrumble {

class IVehicleInfo;
class PlayableArcadeCarAsset;

/// What screens ask about a car.
namespace VehicleDataExtensions {

bool IsValidName(const IVehicleInfo& info);
/// The car has upgrades.
bool IsValidProgression(const PlayableArcadeCarAsset& car);
std::string GetObtainingDescription(const PlayableArcadeCarAsset& car);

// Pictures; null when the car has none.

Sprite* GetIcon(const PlayableArcadeCarAsset& car, bool fog);
/// The car as it looks in that skin, without fog. A name that it doesn't have stands for its first skin.
Sprite* GetIconInSkin(const PlayableArcadeCarAsset& car, const std::string& skinName);
/// The skin as something to gain, with a sign in the corner.
Sprite* GetSkinIcon(const PlayableArcadeCarAsset& car, const std::string& skinName);
Sprite* GetBlueprintsIcon(const PlayableArcadeCarAsset& car);

}  // namespace VehicleDataExtensions

}  // namespace Vrumble
