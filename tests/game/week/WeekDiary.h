#pragma once

#include <string>
#include <vector>

#include "engine/types/Reflect.h"
#include "game/week/Ledger.h"

namespace Vrumble {

/// What the week's player notes down, from one run of the game to the next.
struct WeekDiary {
    REFLECT_RECORD(WeekDiary, FIELDS(ledger, rides, secondsPlayed, firstUpgradeAt, milestones, dullRides,
                                     longestDullRun, ratingPlaces, matchPlaces, modesRidden, misses))

    Ledger ledger;
    int rides = 0;
    double secondsPlayed = 0;    ///< with the tutorial and the menus
    double firstUpgradeAt = -1;  ///< seconds played; the one that the tutorial leads through doesn't count
    int milestones = 0;          ///< missions, levels, upgrades, cars and skins together
    int dullRides = 0;           ///< since the last milestone
    int longestDullRun = 0;
    std::vector<int> ratingPlaces;  ///< at the ends of the periods in which the player looked at the table
    std::vector<int> matchPlaces;   ///< in the final tables of deathmatches
    std::vector<std::string> modesRidden;
    std::vector<std::string> misses;  ///< where the week isn't what it should be
};

}  // namespace Vrumble
