#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/EventList.h"
#include "engine/scene/Handle.h"
#include "scoring/race/LeaderBoard.h"
#include "ui/framework/navigation/LevelLockedWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class RectTransform;
class ScrollView;
}  // namespace Engine

namespace Vrumble {

class TextGUI;
class VrumbleRankItem;

/// All players by their points, scrolled to the player's own row. It asks the server until it has had one good answer.
class LeaderboardWindow final : public LevelLockedWindow {
    DECLARE_TYPE(LeaderboardWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    /// Takes a table as JSON text, in place of the server's answer. Raises DataError for a text that is none.
    void OnDataResponsed(const std::string& text);

protected:
    void OnShow() override;
    int ShownOpenLevel() const override { return openLevel; }

private:
    void RequestTable();
    void OnDataResponsed(const std::optional<LeaderBoard>& response);
    void ShowTable();

    EventList<> OnNetworkError;
    Handle<TextGUI> loadingLabel;
    Handle<VrumbleRankItem> itemTemplate;
    Handle<ScrollView> scrollRect;
    Handle<RectTransform> contentArea;
    int openLevel = 13;  ///< named on its button until the window opens

    LeaderBoard board;
    std::vector<Handle<VrumbleRankItem>> items;
    Disposable webRequest;
};

}  // namespace Vrumble
