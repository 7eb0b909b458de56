#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioClip;
class AudioSource;
}  // namespace Engine

namespace Vrumble {

class Progressbar;

/// The player's feeling for the combo: its word jumps with each step, a bar drains until the series is over, and each
/// gain rings a semitone higher than the last.
class ComboMeter final : public DisposableBehaviour {
    DECLARE_TYPE(ComboMeter)
protected:
    void OnStart() override;
    void OnFrame() override;

private:
    void OnGain();
    void OnStep();
    void OnReset();

    Handle<Transform> word;
    Handle<Progressbar> restTime;  ///< from 0 to 1; hidden while no step is reached
    Handle<AudioSource> ring;      ///< its clip for each gain
    Handle<AudioClip> stepSound;

    int gains = 0;        ///< in this series
    float rest = 0;       ///< seconds
    float jumpTime = 10;  ///< seconds since the last step
};

}  // namespace Vrumble
