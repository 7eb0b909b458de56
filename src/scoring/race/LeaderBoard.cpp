/*
 * Sorts ranked users, trims them to the best and prints them. GetSorted() reorders the stored list
 * itself, so KeepBest() and GetInfo() change the order too.
 */
#include "scoring/race/LeaderBoard.h"

#include <algorithm>
#include <functional>

#include "core/formats/FormatHelper.h"
#include "engine/base/Format.h"

namespace Vrumble {

DEFINE_TYPE(LeaderBoard, FIELDS(last_updated, previousPlace, users))

VrumbleRankInfo LeaderBoard::GetPlayerInfo() const {
    const auto player = std::ranges::find_if(users, &VrumbleRankInfo::is_player);
    // Without a player in the list the result is a default entry.
    return player == users.end() ? VrumbleRankInfo() : *player;
}

std::vector<VrumbleRankInfo>& LeaderBoard::GetSorted() {
    // The stable sort keeps users that compare equal in their previous order.
    std::ranges::stable_sort(users, [](const auto& a, const auto& b) { return a.CompareTo(b) < 0; });
    return users;
}

void LeaderBoard::KeepBest(std::size_t count) {
    if (GetSorted().size() <= count) return;
    auto end = users.begin() + std::ptrdiff_t(count);
    const auto player = std::find_if(end, users.end(), std::mem_fn(&VrumbleRankInfo::is_player));
    // A player below the cut is kept as one extra entry: with a count of 10 and the player at
    // index 24, they move to index 10 and 11 users remain.
    if (player != users.end()) std::iter_swap(end++, player);
    users.erase(end, users.end());
}

std::string LeaderBoard::GetInfo() {
    std::string info = Format("Last update: {0}\n", FormatHelper::CreateDateFromUnix(last_updated));
    for (const VrumbleRankInfo& user : GetSorted()) info += (&user == &users[0] ? "" : "\n") + user.ToString();
    return info;
}

}  // namespace Vrumble
