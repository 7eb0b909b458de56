#pragma once

#include <string_view>

namespace Server {

/// Which group every player is in. A test that isn't in this table doesn't exist.
struct AbTest {
    std::string_view name;
    int group = 0;  ///< 0 is the control group, 1 to 3 try something out
    bool isActive = true;
};

inline constexpr AbTest AbTests[] = {
    {"ab_001_fuel_vs_interstitial"},
    {"ab_002_comics"},
    {"ab_003_aftercrash_offer"},
    {"ab_004_mission_complete"},
    {.name = "ab_005_tutorial", .group = 1},  // new players begin on the course
    {"ab_006_timeline"},
    {"ab_007_neutral_cars"},
    {.name = "ab_008_custom_missions", .group = 1},  // without it there is no story mode
    {"ab_009_casual"},
};

}  // namespace Server
