#pragma once

#include "core/lifetime/SceneSingleton.h"
#include "core/sound/SoundDistributor.h"

namespace Vrumble {

/// Plays the short sounds of its scene, and sets the mixer as the player's settings ask for.
class SoundHandler final : public SceneSingleton<SoundHandler> {
public:
    DECLARE_TYPE(SoundHandler)

    void Play(AudioClip* clip, float volume) { Play(clip, SoundChanel::Default, volume); }
    void Play(AudioClip* clip, SoundChanel channel, float volume, float delay = 0) {
        distributor.Play(clip, channel, volume, delay);
    }

    /// While the game is paused only its buttons are heard.
    void GameOnPause();
    void GamePauseOff();

    static bool SoundAllowed();

protected:
    void OnAwake() override;
    void OnStart() override;

private:
    /// Makes four channels with five sources each, for scenes that don't set up their own.
    void MakeDefaultChannels();
    void ApplySettings();

    SoundDistributor distributor;
    bool isPaused = false;
};

}  // namespace Vrumble
