/*
 * Shows rewards in a fixed number of reusable items, which are made on the first Display. Surplus
 * items are switched off and surplus rewards dropped; the rest are lined up around the centre.
 */
#include "economy/widgets/WealthBar.h"

#include <algorithm>

#include "economy/widgets/WealthItem.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(WealthBar,
            BASES(Component) FIELDS(templateItem, needArrange, horizontalSpacing, preferredLength, excludeEmptyIcons))

void WealthBar::Display(const std::vector<const IShowable*>& rewards) {
    if (items.empty())
        for (int i = 0; i < preferredLength; ++i) items.push_back(Instantiate(*templateItem, &GetTransform()));

    const std::size_t shown = std::min(rewards.size(), items.size());
    std::vector<RectTransform*> places;
    for (std::size_t i = 0; i < items.size(); ++i) {
        WealthItem& item = *items[i];
        // The test of `i < shown` comes first and guards `rewards[i]`. An item hidden for its
        // missing icon still gets a place below, which leaves the gap.
        item.Owner().SetActive(i < shown && !(excludeEmptyIcons && !rewards[i]->GetIcon()));
        if (i >= shown) continue;
        item.Show(*rewards[i]);
        places.push_back(&item.GetRectTransform());
    }
    if (needArrange) Arrange(places, float(horizontalSpacing), 1, Axis::Horizontal);
}

void WealthBar::Arrange(const std::vector<RectTransform*>& items, float spacing, float sizeMultiplier, Axis axis) {
    if (items.empty()) return;
    const float step = Along(axis, items.front()->SizeDelta()) * sizeMultiplier + spacing;
    for (std::size_t i = 0; i < items.size(); ++i) {
        // With a length of 100 and a spacing of 400 the step is 500, so three items stand at -500,
        // 0 and 500.
        Vector2 place;
        Along(axis, place) = step * (float(i) - float(items.size() - 1) / 2);
        items[i]->SetAnchoredPosition(place);
    }
}

}  // namespace Vrumble
