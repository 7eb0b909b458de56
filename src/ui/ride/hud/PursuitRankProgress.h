#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "core/sound/SoundActivator.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

/// Shows how badly the police want the player: a star for each rank, and a bar for the way to the next one. Every new
/// rank comes with a powerup.
class PursuitRankProgress final : public DisposableBehaviour {
    DECLARE_TYPE(PursuitRankProgress)
protected:
    void OnStart() override;

private:
    void ActualizeView();
    void PursuitRankIncreased();
    /// Lights the stars up to `number`, which is counted from 0.
    void CreateStar(int number);

    bool activatePowerup = true;
    Handle<Progressbar> progressbar;
    std::vector<Handle<SceneObject>> stars;  ///< one for each rank
    SoundActivator newStar;

    int lastRank = 0;  ///< the one that is shown
    Disposable subscription;
};

}  // namespace Vrumble
