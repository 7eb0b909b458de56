/*
 * Fills a group with a reward, a caption and a row for each contestant, or with a message alone.
 * Both ways end in ShowRows, which keeps the rows it has made in `items` and reuses them, so the
 * same group can be filled repeatedly.
 */
#include "ui/menu/league/LeagueContestantGroupItem.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/rating/VrumbleRankItem.h"

namespace Vrumble {

DEFINE_TYPE(LeagueContestantGroupItem, BASES(Component) FIELDS(rewardLabel, headerLabel, contentArea, itemTemplate))

void LeagueContestantGroupItem::Init(const IShowable& reward, const std::string& headerText, int startPlace,
                                     std::span<const LeagueContestant> contestants) {
    // An earlier ShowSideInfo may have switched the label off.
    rewardLabel->Owner().SetActive(true);
    rewardLabel->Show(reward);
    headerLabel->SetText(headerText);
    ShowRows(startPlace, contestants);
}

void LeagueContestantGroupItem::ShowSideInfo(const std::string& infoText) {
    rewardLabel->Owner().SetActive(false);
    headerLabel->SetText(infoText);
    ShowRows(1, {});
}

void LeagueContestantGroupItem::ShowRows(int startPlace, std::span<const LeagueContestant> contestants) {
    while (items.size() < contestants.size()) items.push_back(Instantiate(*itemTemplate, contentArea.Get()));
    // Goes over the existing rows, not just the contestants, to hide leftovers of a longer list:
    // with 5 rows, 3 contestants and a start place of 4, the first three show places 4 to 6 and
    // the last two are switched off.
    for (std::size_t i = 0; i < items.size(); ++i) {
        items[i]->Owner().SetActive(i < contestants.size());
        if (i < contestants.size()) items[i]->Init(startPlace + int(i), contestants[i]);
    }
}

}  // namespace Vrumble
