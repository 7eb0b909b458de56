#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/audio/Playback.h"
#include "engine/audio/Spatial.h"
#include "engine/scene/Handle.h"

namespace Engine {

class AudioSource;

/// A sound that can be heard at this moment, as its listener hears it.
struct HeardSound {
    std::uint64_t run = 0;  ///< the same from its start to its end, and never again
    AudioClip* clip = nullptr;
    double position = 0;  ///< seconds from the start of the clip
    float pitch = 1;
    bool looping = false;
    float gain = 1;
    Vector3 direction;  ///< seen from the listener: x right, y up, z ahead; zero is everywhere
};

/// Engine-internal: everything that plays, whether or not there is a sound card.
class Sounds {
public:
    static void Add(AudioSource& source);
    static void Remove(AudioSource& source);
    static std::uint64_t NewRun();

    /// A sound without a source: it belongs to nobody, and leaves when it is over.
    struct OneShot {
        Handle<AudioClip> clip;
        Vector3 place;
        float volume = 1;
        float pitch = 1;
        std::string output;
        Spatial space;
    };
    static void Play(OneShot oneShot);

    /// Whether any source plays the clip, or is paused in it.
    static bool IsPlayed(const AudioClip& clip);
    /// Sounds of one clip that begin together share their loudness.
    static std::vector<HeardSound> Heard();
};

}  // namespace Engine
