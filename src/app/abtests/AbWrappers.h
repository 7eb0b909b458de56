#pragma once

#include "app/adverts/InterstitialMode.h"

/// What the A/B tests mean for the game: features read these switches, never the groups. A group that arrives while
/// the game runs changes them from then on.
namespace Vrumble::AbWrappers {

namespace fuel_vs_interstitial {
int GroupNumber();
/// Share of the tank that a new player starts with.
float StartFuelCoefficient();
inline constexpr float FuelRestoreTimeCoefficient = 1;
inline constexpr bool FirstFreeRefuel = false;
/// A ride always has enough of it, and costs none.
bool DisableFuel();
inline bool ShouldShowInterstitial() {
    return GroupNumber() > 0;
}
inline bool OfferAvailable_After3Ads() {
    return GroupNumber() > 0;
}
inline bool OfferAvailable_AfterRefuel() {
    return GroupNumber() <= 0;
}
/// The window after a ride that multiplies its points.
bool AllowSPBonusWindow();
bool InterstitialOnRideStart();
InterstitialMode GetInterstitialMode();
inline constexpr bool IsOffersAvailable = true;
}  // namespace fuel_vs_interstitial

namespace comics {
bool ShouldShowComics();
inline bool ShouldSkipComics() {
    return !ShouldShowComics();
}
}  // namespace comics

namespace aftercrash_offer {
bool ShowOffer_FirstStatsScreen();
}

namespace mission_complete {
/// A ride ends when its mission is done.
bool StopGame();
inline bool ShowEndgameCompletionWindow() {
    return StopGame();
}
}  // namespace mission_complete

namespace tutorial {
int GroupNumber();
bool UseNewTutorial();
// These are off for every group. What they would switch on still works.
inline bool EnableRearMove = false;
inline bool EnableSecondChance = false;
}  // namespace tutorial

namespace timeline {
int GroupNumber();
inline constexpr bool UseOldTimeline = true;
}  // namespace timeline

namespace story_mode {
int GroupNumber();
bool IsAllowed();
}  // namespace story_mode

namespace neutral_cars {
int GroupNumber();
/// The tag of parked cars.
const char* GetTagForNeutralCar();
}  // namespace neutral_cars

namespace casual_mode {
int GroupNumber();
bool UseCasuality();
bool AllowProgression();
bool AllowVrumblePoints();
bool AllowShop();
// Both answers stay what they were when any of this group was first read.
bool AllowTimeLine();
bool AllowWorkShop();
}  // namespace casual_mode

}  // namespace Vrumble::AbWrappers
