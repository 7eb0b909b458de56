#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

class PlayableArcadeCarAsset;

/// Orders in which screens show cars. They answer below, at or above 0.
namespace Vehicle {

/// Cars that the player owns come first; then as in the garage.
int CompareByOpening(const std::string& x, const std::string& y);
/// The lowest rarity first; then as in the garage.
int CompareByIdOrIndex(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y);
/// The lowest rarity first; then those that the player has.
int CompareByRarity(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y);
/// Cars that the player owns come first; then the lowest rarity.
int CompareByRarity_FirstByOpen(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y);

}  // namespace Vehicle

}  // namespace Vrumble
