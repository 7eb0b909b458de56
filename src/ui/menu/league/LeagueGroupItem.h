#pragma once

#include <array>
#include <cstddef>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

class LeagueItem;
class TextGUI;
struct LeagueGroup;

/// One row of the ladder: the three badges of a group.
class LeagueGroupItem final : public UiPart {
    DECLARE_TYPE(LeagueGroupItem)
public:
    /// The prize of a passed group was given; that of another is shown as this player would get it.
    void ShowData(const LeagueGroup& group, bool isPassed);
    /// Marks the badge of the player's level, which lies in this group. The badges below it are done.
    void ShowItemAsActive(int level);
    void SetAllFaded();
    void FadeAllAndMarkAsDone();
    /// The low, the middle and the top badge.
    std::array<LeagueItem*, 3> Items() const;
    LeagueItem& GetItemByIndex(int index) const { return *Items().at(std::size_t(index)); }

private:
    Handle<TextGUI> title;
    Handle<LeagueItem> lowItem;
    Handle<LeagueItem> middleItem;
    Handle<LeagueItem> topItem;
};

}  // namespace Vrumble
