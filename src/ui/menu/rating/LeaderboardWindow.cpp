/*
 * Fetches the world's table once and shows it in rows that are kept between openings. OnShow
 * either draws the stored `board` or starts a request; the answer goes as text through the parsing
 * overload of OnDataResponsed to the one that checks, trims and stores it. The scores also learn
 * the player's world rank on the way.
 */
#include "ui/menu/rating/LeaderboardWindow.h"

#include <string>

#include "app/online/Networker.h"
#include "app/online/ResponseInfo.h"
#include "app/profile/Profile.h"
#include "core/localization/LocalizableObject.h"
#include "core/localization/Localizer.h"
#include "core/logs/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/Json.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "scoring/race/VrumbleRankInfo.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/rating/TableFocus.h"
#include "ui/menu/rating/VrumbleRankItem.h"

namespace Vrumble {

DEFINE_TYPE(LeaderboardWindow, BASES(LevelLockedWindow) FIELDS(OnNetworkError, loadingLabel, itemTemplate, scrollRect,
                                                               contentArea, openLevel, comingSoonOptions))

void LeaderboardWindow::OnShow() {
    if (!board.IsEmpty()) return ShowTable();
    // Reopening the window while a request still runs doesn't start a second one.
    if (webRequest.IsDisposed()) RequestTable();
}

void LeaderboardWindow::RequestTable() {
    loadingLabel->SetText(Localizer::GetLocalized("loading"));
    const std::string url = Networker::CreateActualBuilder("leaderboard", {{"user_id", Profile::DeviceId()}}).ToUrl();
    const auto answered = [this](const ResponseInfo<LeaderBoard>& answer) { OnDataResponsed(answer.response); };
    webRequest = Networker::Get<LeaderBoard>(url, answered).Subscribe();
    AddToThis(webRequest);
}

void LeaderboardWindow::OnDataResponsed(const std::string& text) {
    auto parsed = PlainJson::Read<LeaderBoard>(text);
    Log::Console(text);
    Log::Console(parsed.GetInfo());
    OnDataResponsed(std::optional(parsed));
}

void LeaderboardWindow::OnDataResponsed(const std::optional<LeaderBoard>& response) {
    // Leaving before `board` is set keeps an empty board empty, so a later OnShow can ask again.
    if (!response || response->IsEmpty()) {
        OnNetworkError.Invoke();
        loadingLabel->SetText(Localizer::GetLocalized("network_error"));
        Log::Console("invalid leaderboard data response");
        return;
    }
    constexpr std::size_t MostRows = 200;  // each takes time to make
    board = *response;
    board.KeepBest(MostRows);
    ScoreSystem::Score::OnReceiveWorldRank(board.GetPlayerRank());
    // The answer may come after the window was closed. It then waits in `board` for the next
    // OnShow.
    if (IsShowing()) ShowTable();
}

void LeaderboardWindow::ShowTable() {
    loadingLabel->SetText("");
    const std::vector<VrumbleRankInfo>& entries = board.GetSorted();
    // Stays 0 if no entry is the player's, which scrolls the table to its top.
    std::size_t playerIndex = 0;
    for (std::size_t i = 0; i < entries.size(); ++i) {
        if (entries[i].is_player) playerIndex = i;
        // Rows made earlier are filled again; a new one is made only when `i` has run past the
        // last of them.
        if (i == items.size()) items.push_back(Instantiate(*itemTemplate, contentArea.Get()));
        items[i]->Init(entries[i]);
    }
    AddToThis(TableFocus::CenterRow(*scrollRect, playerIndex, entries.size()));
}

}  // namespace Vrumble
