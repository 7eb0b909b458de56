/*
 * Builds the tiles of the map once, then shows details of the highlighted place and saves the
 * player's choice. A press on a tile leads to Highlight, which moves the mark, fills the side
 * panel and covers the button if the place is locked. Select then works on lastSelected, writes it
 * to the profile and raises the event. Both the tiles and the panel take their score types from
 * GetScoreTypes, so they agree on which comes first.
 */
#include "ui/menu/setup/MapView.h"

#include <algorithm>
#include <cstddef>

#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/lists/LightHorizontalLayoutGroup.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/setup/DoubleLocationBlock.h"
#include "ui/menu/setup/LocationView.h"
#include "world/locations/Location.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

DEFINE_TYPE(MapView,
            BASES(View<>) FIELDS(blockTemplate, container, layouGroup, locationName, locationDescription, itemsHeading,
                                 itemTemplate, itemsContainer, selectButton, selectButtonDisableMask))

void MapView::OnInit() {
    comparerForOpenedLocation = ScoreSystem::ScoreType::LocationComparer::CreateForOpenedLocation();
    comparerForLockLocation = ScoreSystem::ScoreType::LocationComparer::CreateForLockedLocation();
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(selectButton, WhileAlive(*this, &MapView::Select)));
    CreateViews();
    // Refreshed once the blocks exist, so that the layout takes them in.
    layouGroup->Refresh();
}

void MapView::CreateViews() {
    const auto& locations = LocationsSettings::Current().Locations();
    std::vector<LocationView*> tiles;
    for (std::size_t i = 0; i < locations.size(); i += LocationInBlock) {
        const auto ofBlock = Instantiate(*blockTemplate, container.Get())->Locations();
        // Each new block goes in front, so the first locations land in the block made last. Five
        // locations make blocks A, B and C; the order becomes C, B, A, and the second tile of A
        // gets no place.
        tiles.insert(tiles.begin(), ofBlock.begin(), ofBlock.end());
    }
    for (std::size_t i = 0; i < locations.size(); ++i) {
        tiles[i]->Init(*locations[i]);
        AddToThis(tiles[i]->Selected().Subscribe([this](LocationView& view) { Highlight(view); }));
        // Tiles left without a place stay out of views, so OnShow can rely on GetLocation.
        views.push_back(tiles[i]);
    }
}

void MapView::OnShow() {
    for (LocationView* view : views) {
        // Finding out what a place has reads all of its sectors, so it waits until somebody looks.
        if (const auto types = GetScoreTypes(*view->GetLocation()); !types.empty())
            view->SetPopsIcon(types.front()->GetIcon());
        // Highlighting the current place on each show drops a highlight that was never confirmed.
        if (view->GetLocation() == Location::CurrentIgnoreStory()) Highlight(*view);
    }
}

void MapView::Highlight(LocationView& view) {
    // Unmarking comes first, so a second press on the same tile leaves it marked.
    if (lastSelected) lastSelected->SetDeselected();
    lastSelected = &view;
    view.SetSelected();
    UpdateLeftSidePanel(*view.GetLocation());
    selectButtonDisableMask->SetActive(!view.GetLocation()->IsOpened());
}

void MapView::UpdateLeftSidePanel(Location& location) {
    locationName->SetText(location.Info());
    locationDescription->SetText(location.Description());

    const std::vector<ScoreSystem::ScoreType*> types = GetScoreTypes(location);
    itemsHeading->SetActive(!types.empty());
    while (itemsViews.size() < types.size()) itemsViews.push_back(Instantiate(*itemTemplate, itemsContainer.Get()));
    // Icons are reused between places. After one with four types, a place with two fills the first
    // two icons and switches the others off.
    for (std::size_t i = 0; i < itemsViews.size(); ++i) {
        itemsViews[i]->Owner().SetActive(i < types.size());
        if (i < types.size()) itemsViews[i]->Show(*types[i]);
    }
}

std::vector<ScoreSystem::ScoreType*> MapView::GetScoreTypes(Location& location) const {
    const auto& comparer = location.IsOpened() ? *comparerForOpenedLocation : *comparerForLockLocation;
    std::vector<ScoreSystem::ScoreType*> types = location.AvailableScoreTypes();
    // A negative result puts the first type ahead, and equal ones keep the order the location gave
    // them.
    std::ranges::stable_sort(types, [&](const auto* a, const auto* b) { return comparer.Compare(*a, *b) < 0; });
    return types;
}

void MapView::Select() {
    Location* location = lastSelected ? lastSelected->GetLocation() : nullptr;
    // Locked places can be highlighted too, so the lock is checked again here and not left to the
    // mask.
    if (!location || !location->IsOpened() || !ViewExtensions::IsVisible(*this)) return;
    // The profile changes before the event, so listeners already find the new place there.
    Profile::SetCurrentLocation(*location);
    Profile::OnChanged();
    locationSelected.Raise(*location);
}

}  // namespace Vrumble
