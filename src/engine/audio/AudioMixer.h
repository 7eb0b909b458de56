#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// Named volumes in decibels. A source goes through the one that it names as its output, and everything goes through
/// the master's. Each is 0 until somebody sets it.
class AudioMixer {
public:
    static constexpr std::string_view Master = "MasterVolume";
    /// Volume in dB at and below which nothing is heard.
    static constexpr float Silence = -80;

    static float Volume(std::string_view name);
    static void SetVolume(std::string_view name, float decibels);

    /// Silences everything and leaves the volumes as they are.
    static bool IsMuted();
    static void SetMuted(bool value);

    /// What the mixer makes of a loudness of 1 that goes to that output; "" is the master alone.
    static float Gain(std::string_view output);
};

}  // namespace Engine
