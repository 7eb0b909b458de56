#pragma once

#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "scoring/league/LeagueContestant.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/texts/TimerView.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class LeagueContestantGroupItem;
class LeagueGroupItem;
class LeagueRewardWindow;
class ServerAnswer;
class TextGUI;
struct LeagueGroup;
struct LeagueInfo;

/// The ladder of leagues beside the table of the player's own. Each time that it is shown it takes the league one step
/// on: it joins one, shows a running one, or settles an ended one and joins the next.
class LeagueWindow final : public NavigableWindow {
    DECLARE_TYPE(LeagueWindow)
public:
    static constexpr const char* kLoadingKey = "loading";
    static constexpr const char* kErrorKey = "network_error";

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both | OverlayOptions::ShowPrev; }
    void Refresh() override { ActualizeLeagueViewPosition(); }
    void Init();
    /// Gives each group a row of the ladder. Rows that the template lacks are put on top of those that it has.
    void InitLeagues(const std::vector<LeagueGroup>& groups);

    // For developers.
    /// Ends the league at once, with the champion's reward.
    void SkipLeague();
    /// Leaves six tenths of a league's time to go.
    void SkipTimeToEnd();

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    /// A new request takes the place of one that is still open.
    void Await(const Disposable& next);
    void GetLeagueID();
    void OnReceivedLeagueID(const LeagueInfo& info);
    void CheckActualStatus();
    void OnTableFailed(const ServerAnswer& answer);
    void OnActualLeaderboardGot(const LeagueTable& contestants);
    void CheckAward(const LeagueTable& contestants);
    void OnLeagueSkip();
    LeagueRewardWindow* CreateRewardWindow();

    void InitContestants(const LeagueTable& contestants);
    void ClearContestants(const std::string& message);
    void ShowError();
    void SetGroupAsCurrent(int level);
    void ActualizeLeagueViewPosition();

    Handle<TextGUI> header;
    Handle<LeagueContestantGroupItem> contestantGroupTemplate;
    Handle<RectTransform> contestantsArea;
    LocalizableString wordChampion;
    LocalizableString wordWinners;
    LocalizableString wordContestants;
    LocalizableString messageWin;
    LocalizableString messageWinEarly;  ///< after a skip
    LocalizableString messageStay;
    std::vector<Handle<LeagueGroupItem>> groupItems;  ///< the lowest group first; the ladder has the highest on top
    Handle<UI::TimerView> timer;

    std::string baseHeaderText;
    Handle<LeagueContestantGroupItem> championGroup;
    Handle<LeagueContestantGroupItem> winnersGroup;
    Handle<LeagueContestantGroupItem> othersGroup;
    int ladderLevel = 0;  ///< the player's, as far as the ladder reaches
    bool skipping = false;
    bool hasReplacedLeague = false;  ///< after a failure, since the window was last shown
    Disposable request;
};

}  // namespace Vrumble
