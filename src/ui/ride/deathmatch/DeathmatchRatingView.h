#pragma once

#include <span>
#include <vector>

#include "engine/scene/Handle.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRating.h"
#include "ui/framework/views/View.h"
#include "ui/ride/deathmatch/RatingColors.h"

namespace Engine {
class RectTransform;
class Transform;
}  // namespace Engine

namespace Vrumble {

class DeathmatchContestantView;

/// A table of a deathmatch, with one row for each contestant. It keeps its rows for the next time.
class DeathmatchRatingView : public View<Deathmatching::DeathmatchRating::Standings> {
    DECLARE_TYPE(DeathmatchRatingView)
protected:
    using Standings = Deathmatching::DeathmatchRating::Standings;

    DeathmatchRatingView() = default;

    /// Hides the rows that are left over.
    void ShowRows(std::span<const Deathmatching::DeathmatchContestant> contestants);
    virtual void OnRowCreated(RectTransform&, std::size_t /*place*/) {}

    // Each table has its own names for these two in designer data.
    Handle<Transform> container;
    Handle<DeathmatchContestantView> contestantViewTemplate;

private:
    RatingColors ratingColors;

    std::vector<Handle<DeathmatchContestantView>> views;
};

/// The leading contestants during the ride.
class DeathmatchRatingHUDView final : public DeathmatchRatingView {
    DECLARE_TYPE(DeathmatchRatingHUDView)
public:
    static constexpr std::size_t MostRows = 15;

private:
    void OnAssign(const Standings& standings) override;
    void OnRowCreated(RectTransform& row, std::size_t place) override;

    float spaceCoeff = 0.3f;  ///< the gap between two rows, as a part of their height
};

/// The final table. A layout in its container places the rows.
class DeathmatchRatingStatsView final : public DeathmatchRatingView {
    DECLARE_TYPE(DeathmatchRatingStatsView)
private:
    void OnAssign(const Standings& standings) override { ShowRows(standings); }
};

}  // namespace Vrumble
