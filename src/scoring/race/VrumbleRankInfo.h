#pragma once

#include <compare>
#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// One player's place among others, as servers send it.
struct VrumbleRankInfo {
    DECLARE_RECORD(VrumbleRankInfo)

    std::int32_t place = 0;
    std::string user_name;
    std::uint64_t score = 0;
    bool is_player = false;

    /// The better place first; where two share one, the higher score.
    std::weak_ordering CompareTo(const VrumbleRankInfo& other) const {
        return place != other.place ? place <=> other.place : other.score <=> score;
    }

    /// "Ann (you) -- 120"
    std::string ToString() const { return user_name + (is_player ? " (you)" : "") + " -- " + std::to_string(score); }
    std::string GetInfo(int number) const { return std::to_string(number) + ": " + ToString(); }
};

}  // namespace Vrumble
