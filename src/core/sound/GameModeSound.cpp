#include "core/sound/GameModeSound.h"

#include "engine/audio/AudioSource.h"

namespace Vrumble {

DEFINE_TYPE(GameModeSound, BASES(Component) FIELDS(source))

OnSoundEvent& GameModeSound::Announcements() {
    static auto& announcements = *new OnSoundEvent();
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
