/*
 * Plays the sounds that game modes raise on one shared event list. Each living component listens
 * from its creation and uses its single source, so a new announcement replaces the clip and volume
 * of the one before.
 */
#include "core/sound/GameModeSound.h"

#include "engine/audio/AudioSource.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(GameModeSound, BASES(Component) FIELDS(source))

OnSoundEvent& GameModeSound::Announcements() {
    static FirstUse<OnSoundEvent> announcements;
    return announcements;
}

void GameModeSound::OnCreate() {
    Own(Announcements().Add([this](AudioClip* clip, float volume) { Play(clip, volume); }));
}

void GameModeSound::Play(AudioClip* clip, float volume) {
    source->SetClip(clip);
    source->SetVolume(volume);
    source->Play();
}

}  // namespace Vrumble
