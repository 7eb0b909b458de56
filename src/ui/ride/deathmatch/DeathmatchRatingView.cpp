/*
 * Turns sorted standings into rows, where the index in the list is both the place and the index of
 * the row. Rows are made as they are needed and hidden when they are not, and each table decides
 * how many contestants it passes to ShowRows.
 */
#include "ui/ride/deathmatch/DeathmatchRatingView.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/ride/deathmatch/DeathmatchContestantView.h"

namespace Vrumble {

DEFINE_TYPE(DeathmatchRatingView, BASES(View<Standings>) FIELDS(ratingColors))
DEFINE_TYPE(DeathmatchRatingHUDView,
            BASES(DeathmatchRatingView) FIELD_AS("area", container)
                FIELD_AS("contestantPresenterTemplate", contestantViewTemplate) FIELDS(spaceCoeff))
DEFINE_TYPE(DeathmatchRatingStatsView, BASES(DeathmatchRatingView) FIELDS(container, contestantViewTemplate))

void DeathmatchRatingView::ShowRows(std::span<const Deathmatching::DeathmatchContestant> contestants) {
    for (std::size_t place = 0; place < contestants.size(); ++place) {
        // With 3 rows and 5 contestants, places 3 and 4 get new rows; if 2 contestants come next,
        // the last three rows are hidden.
        if (place == views.size())
            OnRowCreated(views.emplace_back(Instantiate(*contestantViewTemplate, container.Get()))->GetRectTransform(),
                         place);
        views[place]->Show(contestants[place], place, ratingColors.Of(place));
    }
    for (std::size_t place = contestants.size(); place < views.size(); ++place) views[place]->Hide();
}

void DeathmatchRatingHUDView::OnAssign(const Standings& standings) {
    // The count must not exceed the span's size, hence the smaller of the two.
    ShowRows(std::span(standings).first(std::min(standings.size(), MostRows)));
}

void DeathmatchRatingHUDView::OnRowCreated(RectTransform& row, std::size_t place) {
    // Set once, as a row keeps its place: with a height of 40 and a gap of 0.3, place 2 lies at
    // -104.
    row.SetAnchoredPosition({0, -row.Size().y * (1 + spaceCoeff) * float(place)});
}

}  // namespace Vrumble
