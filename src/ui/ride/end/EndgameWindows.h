#pragma once

#include <functional>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class IncreaseVrumblePointsWindow;
class ReviveWindow;

/// The player gets one more car in each ride, at once and free. The first crash of all ends its ride, though, so that a
/// new player sees where it leads. Before the end there may be an offer of more points.
class EndgameWindows : public DisposableBehaviour {
    DECLARE_TYPE(EndgameWindows)
public:
    /// Runs exactly one of the two, at once or after the player has decided.
    virtual void OnPlayerCarDestroyed(std::function<void()> onRevive, std::function<void()> onCancel);

protected:
    void OnStart() override;

private:
    void OnFirstCrash();
    void OfferSecondChance();
    void OfferPoints();
    void Revive();
    void Cancel();
    void Decide(std::function<void()> decision);

    Handle<ReviveWindow> reviveWindow;
    Handle<IncreaseVrumblePointsWindow> increaseVrumblePointsWindow;

    // Both answers are empty once one of them has run.
    std::function<void()> revive;
    std::function<void()> cancel;
    bool reviveShowed = false;  ///< in this ride
};

}  // namespace Vrumble
