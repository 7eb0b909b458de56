/*
 * Takes the player through one league after another and shows the standings beside the ladder.
 * Init either asks for a league id or goes straight to CheckActualStatus, which requests the
 * leaderboard and sends it to OnActualLeaderboardGot while the league runs, or to CheckAward once
 * it has ended. CheckAward pays through SettleLeague and asks for the next id, which closes the
 * circle. Level, id and end time live in LeagueData, while the open request and the countdown are
 * replaced together in Await. The ladder's rows must exist before SetGroupAsCurrent runs, since it
 * indexes into them.
 */
#include "ui/menu/league/LeagueWindow.h"

#include <algorithm>
#include <span>
#include <utility>

#include "app/analytics/Events.h"
#include "app/online/ResponseInfo.h"
#include "core/app/PlatformConditioned.h"
#include "core/base/WhileAlive.h"
#include "core/localization/Localizer.h"
#include "core/logs/Log.h"
#include "core/storage/SaveBatch.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/ComplexReward.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "engine/ui/RectTransform.h"
#include "scoring/league/League.h"
#include "scoring/league/LeagueData.h"
#include "scoring/league/LeagueGroup.h"
#include "scoring/league/LeagueNetworker.h"
#include "scoring/league/LeagueSettings.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/league/LeagueContestantGroupItem.h"
#include "ui/menu/league/LeagueGroupItem.h"
#include "ui/menu/league/LeagueItem.h"
#include "ui/menu/league/LeagueRewardWindow.h"

namespace Vrumble {
namespace {

/// Pays the stored league's reward for that place, and closes the league in the same write, so that it pays once.
/// Returns what the player got.
ShowableRewardList SettleLeague(int placeIndex) {
    LeagueData& data = LeagueData::Current();
    const League league = LeagueSettings::Current().GetLeagueByIndex(data.Level());
    const ComplexReward reward = league.GetFullReward(placeIndex);
    RewardList parts{reward.Basic()};
    if (reward.HasUnique()) parts.insert(parts.begin(), reward.Unique());

    const SaveBatch batch;
    ShowableRewardList gained = Reward::ProcessAndGain(parts);
    // The level goes up only after the reward was read for the old one. placeIndex counts from
    // zero: CheckAward passes place - 1, and a skip passes 0.
    if (league.IndexIsWinner(placeIndex)) data.IncreaseLevel();
    data.SetEndtime(0);
    return gained;
}

}  // namespace

DEFINE_TYPE(LeagueWindow,
            BASES(NavigableWindow) FIELDS(header, contestantGroupTemplate, contestantsArea, wordChampion, wordWinners,
                                          wordContestants, messageWin, messageWinEarly, messageStay, groupItems, timer)
                CALLS(SkipLeague, SkipTimeToEnd))

void LeagueWindow::OnCreate() {
    NavigableWindow::OnCreate();
    // Made once and kept, because ClearContestants also uses it to show messages when there is no
    // table. The other two groups come and go with each table.
    championGroup = Instantiate(*contestantGroupTemplate, contestantsArea.Get());
}

void LeagueWindow::OnShow() {
    // The ladder isn't made with the window: the prizes have to be photographed, which would hold up every start of the
    // game.
    InitLeagues(LeagueSettings::Current().LeagueGroups);
    // Allows one replacement of a failed league per showing; OnTableFailed uses it up.
    hasReplacedLeague = false;
    if (IsAvailable() && request.IsDisposed()) Init();
}

// ---- The course of a league

void LeagueWindow::Init() {
    SetGroupAsCurrent(LeagueData::Current().Level());
    ClearContestants(Localizer::GetLocalized(kLoadingKey));
    LeagueData::Current().IsValidLeagueId() ? CheckActualStatus() : GetLeagueID();
}

void LeagueWindow::Await(const Disposable& next) {
    // The countdown of an earlier table would otherwise run out in the middle of the new request
    // and start another one over it.
    timer->Stop();
    std::exchange(request, next).Dispose();
    AddToThis(request);
}

void LeagueWindow::GetLeagueID() {
    Await(LeagueNetworker::GetLeagueId(
        LeagueData::Current(), [this](const LeagueInfo& info) { OnReceivedLeagueID(info); }, [this] { ShowError(); }));
}

void LeagueWindow::OnReceivedLeagueID(const LeagueInfo& info) {
    LeagueData& data = LeagueData::Current();
    // The id has to be stored first, since CheckActualStatus reads it back to ask for the
    // leaderboard.
    data.SetID(info.Id);
    // Levels count from 0 here and from 1 in analytics, so level 0 is reported as 1.
    EVENT::LEAGUE::START(data.Level() + 1, info.Id).Log();
    CheckActualStatus();
}

void LeagueWindow::CheckActualStatus() {
    const LeagueData& data = LeagueData::Current();
    // The plain header is kept from the first check. Reading it anew each time would pile up the
    // ids, as in "League #5 #6".
    if (baseHeaderText.empty()) baseHeaderText = header->GetText();
    if (PlatformConditioned::IsDevBuild()) header->SetText(Format("{0} #{1}", baseHeaderText, data.ID()));

    // Decided before the request leaves. A league that runs out while the answer is on its way
    // still goes to OnActualLeaderboardGot, so it isn't paid from a table that was asked for while
    // it ran.
    const bool isRunning = data.IsLeagueActual();
    const auto onTable = isRunning ? &LeagueWindow::OnActualLeaderboardGot : &LeagueWindow::CheckAward;
    Await(LeagueNetworker::GetLeagueLeaderboard(data.ID(), WhileAlive(*this, onTable),
                                                WhileAlive(*this, &LeagueWindow::OnTableFailed)));
    // The two texts say that the league is still running and its leaderboard is being requested,
    // or that its time is up.
    Log::Console(Format("{0} ({1}) : {2}", data.EndDateRaw(), data.EndDate(),
                        isRunning ? "актуальное время лиги, запрашиваю лидерборд" : "время лиги вышло"));
}

/// An ended league still owes its reward, and is given up only when the server says that it doesn't know it.
void LeagueWindow::OnTableFailed(const ServerAnswer& answer) {
    ShowError();
    const bool isLost = LeagueData::Current().IsLeagueActual() ? answer.IsException() : answer.IsLeagueNotFound();
    // The flag is set only when the league counts as lost, so an ordinary network failure doesn't
    // use up the one replacement. A second loss in the same showing stops at the error text
    // instead of asking for ids in a loop.
    if (isLost && !std::exchange(hasReplacedLeague, true)) GetLeagueID();
}

void LeagueWindow::OnActualLeaderboardGot(const LeagueTable& contestants) {
    InitContestants(contestants);
    // When the time is up the status is checked again, which then asks for the final table and
    // leads to CheckAward.
    timer->Init(LeagueData::Current().EndDate() - DateTime::UtcNow(),
                WhileAlive(*this, &LeagueWindow::CheckActualStatus));
}

void LeagueWindow::CheckAward(const LeagueTable& contestants) {
    const LeagueData& data = LeagueData::Current();
    const auto player =
        std::find_if(contestants.rbegin(), contestants.rend(), std::mem_fn(&LeagueContestant::IsPlayer));
    if (player == contestants.rend())
        return Log::Shout("SOMETHING WENT WRONG! PLAYER DOESN'T CONTAINS IN LEADERBOARD\n" + std::to_string(data.ID()));

    // Searching from the back makes this distance the place itself, counted from 1. With 10 rows
    // and the player at index 3, the search stops 6 steps in, and 10 - 6 gives place 4.
    const int place = int(contestants.rend() - player);
    // Kept from before the settlement, which may raise it: analytics needs the level that was
    // played, and the choice of message compares the two.
    const int level = data.Level();
    const ShowableRewardList gained = SettleLeague(place - 1);
    EVENT::LEAGUE::END(level + 1, data.ID(), place, int(contestants.size())).Log();
    // The reward is already paid here, so a window that can't be created costs only the display.
    if (LeagueRewardWindow* window = CreateRewardWindow())
        window->Init(place, *player, gained, data.Level() > level ? messageWin : messageStay);
    GetLeagueID();
}

void LeagueWindow::SkipLeague() {
    // The flag is set only if there is a league to skip. Until one of the two answers clears it,
    // further presses do nothing.
    if (!LeagueData::Current().IsValidLeagueId() || std::exchange(skipping, true)) return;
    ClearContestants("skipping");
    const auto onError = [this] {
        skipping = false;
        ShowError();
    };
    Await(LeagueNetworker::SkipLeagueId(
        LeagueData::Current(), [this](const std::string&) { OnLeagueSkip(); }, onError));
}

void LeagueWindow::OnLeagueSkip() {
    skipping = false;
    // Paid only after the server has accepted the skip. Index 0 is first place.
    const ShowableRewardList gained = SettleLeague(0);
    if (LeagueRewardWindow* window = CreateRewardWindow()) window->Init(gained, messageWinEarly);
    GetLeagueID();
}

void LeagueWindow::SkipTimeToEnd() {
    // During a skip, Init would replace the open request, whose answer is what clears the flag.
    if (skipping || !LeagueData::Current().IsValidLeagueId()) return;
    LeagueData::Current().SetRelativeTime(0.6);
    Init();
}

/// The window shows the badge that the player wears from now on.
LeagueRewardWindow* LeagueWindow::CreateRewardWindow() {
    // Runs after the settlement, so ladderLevel and the icon below follow the new level.
    SetGroupAsCurrent(LeagueData::Current().Level());
    auto* window = LoadAndCreate<LeagueRewardWindow>(*GetTransform().Parent());
    if (!window) return nullptr;
    ViewExtensions::Show(window);
    // With three leagues to a group, level 7 would be row 2 and item 1 in it.
    const LeagueGroupItem& row = *groupItems[std::size_t(ladderLevel / LeagueGroup::kCount)];
    window->SetLeagueIcon(row.GetItemByIndex(ladderLevel % LeagueGroup::kCount).IconSprite());
    return window;
}

// ---- The table

void LeagueWindow::InitContestants(const LeagueTable& contestants) {
    ClearContestants("EMPTY");
    // An empty table leaves just the text. Past this point there is at least one row, which the
    // clamp and the champion's group both need.
    if (contestants.empty()) return;

    const int level = LeagueData::Current().Level();
    const League league = LeagueSettings::Current().GetLeagueByIndex(level);
    const std::span<const LeagueContestant> all = contestants;
    // The champion counts as a winner. With maxWinners 3 and 10 rows, the groups hold place 1,
    // places 2 to 3 and places 4 to 10; with maxWinners 5 and 4 rows, nobody is left for the last
    // group.
    const auto winners = std::size_t(std::clamp(league.maxWinners, 1, int(all.size())));
    SetGroupAsCurrent(level);

    championGroup->Init(league.championReward, wordChampion, 1, all.first(1));
    if (winners > 1) {
        winnersGroup = Instantiate(*contestantGroupTemplate, contestantsArea.Get());
        winnersGroup->Init(league.awardeeReward, wordWinners, 2, all.subspan(1, winners - 1));
    }
    if (all.size() > winners) {
        othersGroup = Instantiate(*contestantGroupTemplate, contestantsArea.Get());
        othersGroup->Init(league.contestantReward, wordContestants, int(winners) + 1, all.subspan(winners));
    }
}

void LeagueWindow::ClearContestants(const std::string& message) {
    // The handles aren't reset here, so these tests rely on a handle reading as empty once its
    // object is destroyed.
    if (winnersGroup) DestroyNow(&winnersGroup->Owner());
    if (othersGroup) DestroyNow(&othersGroup->Owner());
    championGroup->ShowSideInfo(message);
}

void LeagueWindow::ShowError() {
    ClearContestants(Localizer::GetLocalized(kErrorKey));
}

// ---- The ladder

void LeagueWindow::InitLeagues(const std::vector<LeagueGroup>& groups) {
    // New rows are copies of the top one, so an empty ladder can't grow. On later showings the
    // rows are already there and the loop is passed over.
    while (!groupItems.empty() && groupItems.size() < groups.size()) {
        const LeagueGroupItem& topRow = *groupItems.back();
        RectTransform& ladder = *topRow.GetRectTransform().ParentRect();
        ladder.SetHeight(ladder.Height() + topRow.GetRectTransform().Height());
        groupItems.push_back(Instantiate(topRow, &ladder));
        groupItems.back()->GetTransform().SetSiblingIndex(0);
    }
    // Raised to 0 before the cast, as a negative number would become a huge unsigned one and mark
    // every row as passed.
    const auto passed = std::size_t(std::max(LeagueData::Current().Level() / LeagueGroup::kCount, 0));
    for (std::size_t i = 0; i < std::min(groups.size(), groupItems.size()); ++i)
        groupItems[i]->ShowData(groups[i], i < passed);
}

void LeagueWindow::SetGroupAsCurrent(int level) {
    // A level beyond the ladder stays on its last league: with 4 rows of three, level 15 becomes
    // 11.
    ladderLevel = std::clamp(level, 0, LeagueGroup::kCount * int(groupItems.size()) - 1);
    const auto group = std::size_t(ladderLevel / LeagueGroup::kCount);
    // Rows below the current one are marked as done, and the rest are faded, the current one
    // included. It is lit again afterwards, so the order matters.
    for (std::size_t i = 0; i < groupItems.size(); ++i)
        i < group ? groupItems[i]->FadeAllAndMarkAsDone() : groupItems[i]->SetAllFaded();
    Log::Console(Format("settings active league. level index {0}, group index {1}, league {2}", ladderLevel, group,
                        ladderLevel % LeagueGroup::kCount));
    // Takes the level on the whole ladder, not the position within the row.
    groupItems[group]->ShowItemAsActive(ladderLevel);
    ActualizeLeagueViewPosition();
}

/// The ladder's scroll view doesn't let it go beyond its ends.
void LeagueWindow::ActualizeLeagueViewPosition() {
    if (groupItems.empty() || Owner().IsTemplate()) return;
    const RectTransform& topRow = groupItems.back()->GetRectTransform();
    // Rows are stored from the bottom up but laid out from the top down. With 5 rows and the
    // current one at index 2, two lie above it, and the ladder moves by two row heights.
    const int rowsAbove = int(groupItems.size()) - 1 - ladderLevel / LeagueGroup::kCount;
    topRow.ParentRect()->SetAnchoredPosition({0, topRow.Height() * float(rowsAbove)});
}

}  // namespace Vrumble
