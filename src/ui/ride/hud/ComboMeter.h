#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/math/Random.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioClip;
class AudioSource;
}  // namespace Engine

namespace Vrumble {

class Progressbar;

/// The player's feeling for the combo: its word jumps with each step, a bar drains until the series is over, and its
/// gains ring ever higher on a scale. At the top they wander.
class ComboMeter final : public DisposableBehaviour {
    DECLARE_TYPE(ComboMeter)
protected:
    void OnStart() override;
    void OnFrame() override;

private:
    void OnGain();
    void Ring();
    void OnStep();
    void OnReset();

    Handle<Transform> word;
    Handle<Progressbar> restTime;  ///< from 0 to 1; hidden while no step is reached
    Handle<AudioSource> ring;      ///< its clip for each gain
    std::vector<int> scale{0};     ///< semitones above the clip, upwards; they have to fit all music of rides
    Handle<AudioClip> stepSound;

    int gains = 0;          ///< in this series
    double quietUntil = 0;  ///< game time
    Random random{Id()};    ///< its own, so that a sound never changes the game
    float rest = 0;         ///< seconds
    float jumpTime = 10;    ///< seconds since the last step
};

}  // namespace Vrumble
