/*
 * Builds one tab for each rarity group and moves a single mark between those tabs and the one for
 * open cars. A press raises its event first and marks the tab afterwards. OnRaritySelected goes
 * straight to the marking, so outside code can move the mark without setting off the events.
 */
#include "ui/menu/garage/RarityFilter.h"

#include <algorithm>
#include <cstddef>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/menu/garage/RarityView.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"

namespace Vrumble {

DEFINE_TYPE(RarityFilter, BASES(Component) FIELDS(rarityViewCommon, showOpenCarsButton, raritiesContainer))

void RarityFilter::OnCreate() {
    Own(showOpenCarsButton->Clicked().Subscribe([this] {
        openCarsClicked.Raise();
        OnOpenedCarSelected();
    }));

    const auto& groups = RaritySettings::Current().RarityGroups();
    // The template itself serves as the first tab, so 5 groups need only 4 copies.
    rarityViews.push_back(rarityViewCommon);
    while (rarityViews.size() < groups.size())
        rarityViews.push_back(Instantiate(*rarityViewCommon, raritiesContainer.Get()));
    for (std::size_t i = 0; i < groups.size(); ++i) {
        const Handle<RarityView> view = rarityViews[i];
        view->SetRarity(groups[i]);
        view->SetName(groups[i]->Name());
        // The lambda keeps its own copy of the handle because it outlives this pass of the loop.
        Own(view->Clicked().Subscribe([this, view] {
            rarityClicked.Raise(view->GetRarity());
            OnRarityViewSelected(*view);
        }));
    }
    // Sets the starting point without calling Select, so the first move to another tab calls
    // Deselect on this one.
    currentSelectedView = rarityViewCommon;
    showOpenCarsButton->GetTransform().SetAsFirstSibling();
}

void RarityFilter::OnRaritySelected(const Rarity* rarity) {
    const auto found =
        std::ranges::find(rarityViews, rarity, [](const auto& view) -> const Rarity* { return view->GetRarity(); });
    OnRarityViewSelected(found == rarityViews.end() ? *showOpenCarsButton : **found);
}

void RarityFilter::OnRarityViewSelected(RarityView& view) {
    // Pressing the marked tab again stops here, though its event has been raised by then.
    if (currentSelectedView == &view) return;
    if (currentSelectedView) currentSelectedView->Deselect();
    currentSelectedView = &view;
    view.Select();
}

}  // namespace Vrumble
