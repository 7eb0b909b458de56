#pragma once

#include <string>

#include "core/sound/SoundChanel.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// A sound that a designer chose by name. The clip is loaded when it is first played.
class SoundActivator {
    DECLARE_RECORD(SoundActivator)

public:
    SoundActivator() = default;
    explicit SoundActivator(std::string name) : clipName(std::move(name)) {}

    /// Null when there is no clip of that name.
    AudioClip* Clip();
    /// Does nothing in a scene without a sound handler.
    void Play(float delay = 0);

    std::string clipName;
    SoundChanel channel = SoundChanel::UserInterface;
    float volume = 1;

private:
    Handle<AudioClip> clip;
};

}  // namespace Vrumble
