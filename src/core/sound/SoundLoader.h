#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/audio/AudioClip.h"

namespace Vrumble {

/// The built-in clips, by name.
class SoundLoader {
public:
    static constexpr const char* Path = "Sound/";

    /// Null when there is none of that name.
    static AudioClip* Load(const std::string& name);
    static std::vector<AudioClip*> GetAllClips();
    static std::vector<std::string> GetAllClipNames();
};

}  // namespace Vrumble
