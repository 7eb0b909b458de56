/*
 * Keeps the named volumes and the mute switch in one shared state, and turns decibels into factors
 * only when a gain is asked for.
 */
#include "engine/audio/AudioMixer.h"

#include <cmath>
#include <map>

#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

struct State {
    std::map<std::string, float, std::less<>> volumes;
    bool muted = false;
};

State& TheMixer() {
    static FirstUse<State> state;
    return state;
}

// -20 dB gives 0.1. From -80 down it is exactly 0, not the 0.0001 of the formula.
float Factor(float decibels) {
    return decibels <= AudioMixer::Silence ? 0 : std::pow(10.0f, decibels / 20);
}

}  // namespace

float AudioMixer::Volume(std::string_view name) {
    const auto& volumes = TheMixer().volumes;
    const auto found = volumes.find(name);
    // 0 dB is a factor of 1, so an unknown name changes nothing.
    return found == volumes.end() ? 0 : found->second;
}

void AudioMixer::SetVolume(std::string_view name, float decibels) {
    TheMixer().volumes.insert_or_assign(std::string(name), decibels);
}

bool AudioMixer::IsMuted() {
    return TheMixer().muted;
}

void AudioMixer::SetMuted(bool value) {
    TheMixer().muted = value;
}

float AudioMixer::Gain(std::string_view output) {
    if (IsMuted()) return 0;
    const float master = Factor(Volume(Master));
    // The master counts once, even when named as the output.
    return output.empty() || output == Master ? master : master * Factor(Volume(output));
}

}  // namespace Engine
