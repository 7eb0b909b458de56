#pragma once

#include <string>

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/windows/EventableWindow.h"

namespace Engine {
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class TextGUI;
class VrumbleRankItem;
struct LeagueContestant;

/// Announces the end of a league. Its reward is the player's already.
class LeagueRewardWindow final : public EventableWindow {
    DECLARE_TYPE(LeagueRewardWindow)
public:
    /// The top prize comes first, if there is one.
    void Init(const ShowableRewardList& gained, const std::string& message);
    /// Shows the player's row. Places are counted from 1.
    void Init(int place, const LeagueContestant& contestant, const ShowableRewardList& gained,
              const std::string& message);
    void SetLeagueIcon(Sprite* badge);

    /// Called by the collect button.
    void Gain() { CloseAndDestroy(); }
    void CloseAndDestroy();
    Event<> Destroyed;

protected:
    void OnInit() override;

private:
    Handle<TextGUI> title;
    Handle<SpriteImage> leagueIcon;
    Handle<LabeledIcon> rewardLabel;
    Handle<LabeledIcon> topPrizeLabel;
    Handle<VrumbleRankItem> item;
};

}  // namespace Vrumble
