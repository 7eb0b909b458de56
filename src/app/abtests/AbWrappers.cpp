/*
 * Turns group numbers into the switches that features read. Each answer starts at NumberIn, which
 * asks ABSeparator again on every call and looks only at the number, not at whether the test is
 * running. The one state kept here is the first casual answer, which holds AllowTimeLine and
 * AllowWorkShop steady.
 */
#include "app/abtests/AbWrappers.h"

#include <optional>

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "core/names/Literals.h"

namespace Vrumble::AbWrappers {
namespace {

int NumberIn(const char* testName) {
    return ABSeparator::GetGroup(testName).Number();
}

}  // namespace

namespace fuel_vs_interstitial {

int GroupNumber() {
    return NumberIn(ABTestNames::ab_001_fuel_vs_interstitial);
}
float StartFuelCoefficient() {
    // Only group 1 starts with half; groups 0, 2 and 3 get the full share.
    return GroupNumber() == 1 ? 0.5f : 1;
}
bool DisableFuel() {
    return GroupNumber() > 0;
}
bool AllowSPBonusWindow() {
    return GroupNumber() <= 0;
}
bool InterstitialOnRideStart() {
    return GroupNumber() == 1;
}
InterstitialMode GetInterstitialMode() {
    // Relies on the enum having the groups' numbers: 1 becomes Hard, 2 Usual. Group 3 gives a
    // value without a name, so a switch over the mode needs a default.
    return InterstitialMode(GroupNumber());
}

}  // namespace fuel_vs_interstitial

bool comics::ShouldShowComics() {
    return NumberIn(ABTestNames::ab_002_comics) != 0;
}

bool aftercrash_offer::ShowOffer_FirstStatsScreen() {
    return NumberIn(ABTestNames::ab_003_aftercrash_offer) != 0;
}

bool mission_complete::StopGame() {
    return NumberIn(ABTestNames::ab_004_mission_complete) != 0;
}

int tutorial::GroupNumber() {
    return NumberIn(ABTestNames::ab_005_tutorial);
}
bool tutorial::UseNewTutorial() {
    return GroupNumber() > 0;
}

int timeline::GroupNumber() {
    return NumberIn(ABTestNames::ab_006_timeline);
}

int story_mode::GroupNumber() {
    return NumberIn(ABTestNames::ab_008_custom_missions);
}
bool story_mode::IsAllowed() {
    return GroupNumber() > 0;
}

int neutral_cars::GroupNumber() {
    return NumberIn(ABTestNames::ab_007_neutral_cars);
}
const char* neutral_cars::GetTagForNeutralCar() {
    return GroupNumber() != 0 ? Literals::TAG::Ignore : Literals::TAG::Car;
}

namespace casual_mode {
namespace {

// Empty until a group number is first read in this namespace.
std::optional<bool> wasCasualAtFirst;

}  // namespace

// Reading also fixes the first answer. If the number is 0 at first and 1 later, AllowShop turns
// false, but AllowTimeLine stays true.
int GroupNumber() {
    const int number = NumberIn(ABTestNames::ab_009_casual);
    if (!wasCasualAtFirst) wasCasualAtFirst = number > 0;
    return number;
}
bool UseCasuality() {
    return GroupNumber() > 0;
}
bool AllowProgression() {
    return !UseCasuality();
}
bool AllowVrumblePoints() {
    return !UseCasuality();
}
bool AllowShop() {
    return !UseCasuality();
}
bool AllowTimeLine() {
    // Fills the optional, which must not be dereferenced while empty.
    if (!wasCasualAtFirst) GroupNumber();
    return !*wasCasualAtFirst;
}
bool AllowWorkShop() {
    return AllowTimeLine();
}

}  // namespace casual_mode

}  // namespace Vrumble::AbWrappers
