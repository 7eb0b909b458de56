#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

/// A bar that fills with the points of the ride. Each time it is full the player gets a power-up, and the next bar is
/// longer.
class VrumblePointsProgress final : public DisposableBehaviour {
    DECLARE_TYPE(VrumblePointsProgress)
public:
    static constexpr int kMultiplier = 200;
    static constexpr float kCoeff = 1.618f;  ///< from one length to the next

protected:
    void OnCreate() override;

private:
    void OnGainVrumblePoints();
    void LevelUp();
    float NextLevel() const { return currentLevel * kCoeff; }

    Handle<Progressbar> progressbar;

    float currentLevel = kMultiplier;  ///< points
    Disposable subscription;           ///< to the points of the running ride
};

}  // namespace Vrumble
