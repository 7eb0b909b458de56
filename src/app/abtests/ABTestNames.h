/*
 * Keeps the text of each test name in one place, so that code asking for a group and the list for
 * designers can't drift apart in spelling. The constants feed RegisteredNames, and GetAllNames
 * copies that array into strings.
 */
#pragma once

#include <iterator>
#include <string>
#include <vector>

/// The A/B tests by the names that the server knows them by.
namespace Vrumble::ABTestNames {

// Lookups compare the text, not the identifier. Renaming a constant is harmless, but a changed
// text no longer finds the group kept under the old one.
inline constexpr const char* ab_offer_real_vs_hard = "ab_offer_real_vs_hard";
inline constexpr const char* ab_tutorial_second_part_skip = "ab_tutorial_second_part_skip";
inline constexpr const char* ab_revive_for_video_and_hard = "ab_revive_for_video_and_hard";
inline constexpr const char* ab_more_fuel = "ab_more_fuel";
inline constexpr const char* ab_mission_complete_no_skip = "ab_mission_complete_no_skip";
inline constexpr const char* ab_001_fuel_vs_interstitial = "ab_001_fuel_vs_interstitial";
inline constexpr const char* ab_002_comics = "ab_002_comics";
inline constexpr const char* ab_003_aftercrash_offer = "ab_003_aftercrash_offer";
inline constexpr const char* ab_004_mission_complete = "ab_004_mission_complete";
inline constexpr const char* ab_005_tutorial = "ab_005_tutorial";
inline constexpr const char* ab_006_timeline = "ab_006_timeline";
inline constexpr const char* ab_007_neutral_cars = "ab_007_neutral_cars";
inline constexpr const char* ab_008_custom_missions = "ab_008_custom_missions";
// A further test needs its own line in the array below too, or GetAllNames won't return it.
inline constexpr const char* ab_009_casual = "ab_009_casual";

/// What designers choose from.
inline constexpr const char* RegisteredNames[] = {
    ab_offer_real_vs_hard,
    ab_tutorial_second_part_skip,
    ab_revive_for_video_and_hard,
    ab_more_fuel,
    ab_mission_complete_no_skip,
    ab_001_fuel_vs_interstitial,
    ab_002_comics,
    ab_003_aftercrash_offer,
    ab_004_mission_complete,
    ab_005_tutorial,
    ab_006_timeline,
    ab_007_neutral_cars,
    ab_008_custom_missions,
    ab_009_casual,
};

// Builds a new vector on each call, in the array's order. The two iterators can't convert to
// strings, so the braces pick the range constructor and give 14 names, not a list of two.
inline std::vector<std::string> GetAllNames() {
    return {std::begin(RegisteredNames), std::end(RegisteredNames)};
}

}  // namespace Vrumble::ABTestNames
