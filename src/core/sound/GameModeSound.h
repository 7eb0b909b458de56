#pragma once

#include "core/sound/OnSoundEvent.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
}

namespace Vrumble {

/// Plays what game modes announce.
class GameModeSound final : public Component {
public:
    DECLARE_TYPE(GameModeSound)

    /// Where a game mode raises its sounds.
    static OnSoundEvent& Announcements();

    void Play(AudioClip* clip, float volume);

protected:
    void OnCreate() override;

private:
    Handle<AudioSource> source;
};

}  // namespace Vrumble
