#include "scoring/race/LeaderBoard.h"

#include <algorithm>

#include "core/formats/FormatHelper.h"
#include "engine/base/Format.h"

namespace Vrumble {

VrumbleRankInfo LeaderBoard::GetPlayerInfo() const {
    const auto player = std::ranges::find_if(users, &VrumbleRankInfo::is_player);
    return player == users.end() ? VrumbleRankInfo() : *player;
}

std::vector<VrumbleRankInfo>& LeaderBoard::GetSorted() {
    std::ranges::stable_sort(users, [](const auto& a, const auto& b) { return a.CompareTo(b) < 0; });
    return users;
}

std::string LeaderBoard::GetInfo() {
    std::string info = Format("Last update: {0}\n", FormatHelper::CreateDateFromUnix(last_updated));
    for (const VrumbleRankInfo& user : GetSorted()) info += (&user == &users[0] ? "" : "\n") + user.ToString();
    return info;
}

}  // namespace Vrumble
