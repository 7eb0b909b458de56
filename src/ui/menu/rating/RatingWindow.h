#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "engine/scene/Handle.h"
#include "scoring/race/VrumbleRankInfo.h"
#include "scoring/rating/IRatingService.h"
#include "scoring/rating/RatingData.h"
#include "ui/framework/navigation/LevelLockedWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/IView.h"

namespace Engine {
class RectTransform;
class SceneObject;
class ScrollView;
}  // namespace Engine

namespace Vrumble {

class RatingEventContestant;
class RatingRewardView;
class RatingRewardWindow;

/// The running period of one rating: its table around the player's row, its prizes, and the time that is left.
class RatingWindow final : public LevelLockedWindow, public IView<RatingServicePointer> {
    DECLARE_TYPE(RatingWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }
    const RatingServicePointer& Data() const override { return service; }
    void Assign(RatingServicePointer value) override { service = std::move(value); }

protected:
    void OnShow() override;

private:
    /// Real seconds until the service may be asked again.
    double SecondsToNextRequest() const;
    void Update();
    void OnPeriodEnded();
    void SwitchState(bool showData);
    void ShowRatingData(RatingData data);
    void ShowContestants(const std::vector<VrumbleRankInfo>& entries);
    void ShowRewards();

    Handle<RatingRewardWindow> _rewardWindow;
    Handle<ScrollView> _scrollRect;
    Handle<RectTransform> _contestantsContainer;
    Handle<RatingEventContestant> _contestantTemplate;
    Handle<RectTransform> _separator;  ///< in the container: the line below the places that get a prize
    Handle<UI::TimerView> _timer;
    std::vector<Handle<RatingRewardView>> _rewardViews;
    Handle<SceneObject> _loadingLabel;
    Handle<SceneObject> _contestantsBlock;
    Handle<SceneObject> _rewardsBlock;

    RatingServicePointer service;
    std::optional<double> lastUpdate;  ///< real time of the last request
    std::vector<Handle<RatingEventContestant>> contestants;
};

}  // namespace Vrumble
