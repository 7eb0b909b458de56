#pragma once

#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "scoring/league/League.h"
#include "scoring/league/LeagueGroup.h"

namespace Vrumble {

/// The ladder of leagues, the lowest group first.
class LeagueSettings final : public ScriptableSettings<LeagueSettings> {
    DECLARE_TYPE(LeagueSettings)
public:
    /// Who has climbed beyond the last group goes through its three leagues again and again.
    League GetLeagueByIndex(int level) const;
    /// Gives a player of that level the top prizes of all groups below it, as far as they are missing, and saves.
    void GiveUngavedRewards(int level) const;

    std::vector<LeagueGroup> LeagueGroups{1};
};

}  // namespace Vrumble
