#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "scoring/league/LeagueContestant.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class IShowable;
class LabeledIcon;
class TextGUI;
class VrumbleRankItem;

/// The places of a league's table that get the same reward, below a caption with that reward.
class LeagueContestantGroupItem final : public Component {
    DECLARE_TYPE(LeagueContestantGroupItem)
public:
    /// Places are counted from 1.
    void Init(const IShowable& reward, const std::string& headerText, int startPlace,
              std::span<const LeagueContestant> contestants);
    /// Shows a message in place of the group.
    void ShowSideInfo(const std::string& infoText);

private:
    void ShowRows(int startPlace, std::span<const LeagueContestant> contestants);

    Handle<LabeledIcon> rewardLabel;
    Handle<TextGUI> headerLabel;
    Handle<RectTransform> contentArea;
    Handle<VrumbleRankItem> itemTemplate;

    std::vector<Handle<VrumbleRankItem>> items;
};

}  // namespace Vrumble
