#pragma once

#include "engine/scene/Handle.h"
#include "ride/modes/Deathmatch.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

class DeathmatchLeaderPointer;
class DeathmatchRatingHUDView;

/// The display of a deathmatch: the table, the way to the leader, and the names of the opponents over their cars.
class DeathmatchUI final : public GameModeUI<Deathmatch> {
    DECLARE_TYPE(DeathmatchUI)
protected:
    void Entry() override;
    void UpdateView() override;
    void GameOver() override {}

private:
    void ShowHealthBars();
    void PointerToLeader();

    Handle<DeathmatchRatingHUDView> ratingPresenter;
    Handle<DeathmatchLeaderPointer> deathmatchLeaderPointer;
};

}  // namespace Vrumble
