#include "engine/audio/AudioOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>

#include <unordered_map>

#include "engine/audio/Sounds.h"
#include "engine/audio/output/Voice.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/time/Frame.h"

namespace Engine {
namespace {

constexpr int RecordedRate = 44100;

using Voices = std::unordered_map<std::uint64_t, std::unique_ptr<Voice>>;

ALCdevice* device = nullptr;

/// The voices by the run of their sound.
Voices& GetVoices() {
    static FirstUse<Voices> voices;
    return voices;
}

void UpdateVoices() {
    if (!device) return;
    Voices& voices = GetVoices();
    Voices heard;
    for (const HeardSound& sound : Sounds::Heard()) {
        const auto known = voices.extract(sound.run);
        std::unique_ptr<Voice>& voice = heard[sound.run];
        voice = known ? std::move(known.mapped()) : std::make_unique<Voice>(sound);
        voice->Follow(sound);
    }
    std::erase_if(voices, [](const auto& entry) { return entry.second->Leave(); });
    voices.merge(heard);
}

void StartOutput(ALCdevice* opened, const ALCint* attributes) {
    device = opened;
    ::alcMakeContextCurrent(::alcCreateContext(device, attributes));
    ::alDistanceModel(AL_NONE);
    static bool isSubscribed = false;
    if (!std::exchange(isSubscribed, true)) Frame::At(Phase::EndOfFrame).Subscribe(&UpdateVoices).KeepForever();
}

}  // namespace

bool AudioOutput::Open() {
    if (device) return true;
    const ALCint attributes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    if (ALCdevice* card = ::alcOpenDevice(nullptr)) StartOutput(card, attributes);
    return device != nullptr;
}

void AudioOutput::Close() {
    if (!device) return;
    GetVoices().clear();
    ALCcontext* context = ::alcGetCurrentContext();
    ::alcMakeContextCurrent(nullptr);
    ::alcDestroyContext(context);
    ::alcCloseDevice(std::exchange(device, nullptr));
}

void AudioOutput::OpenRecorder() {
    if (device) throw InvalidOperationError("the sounds already have an output");
    const ALCint format[] = {ALC_FREQUENCY,
                             RecordedRate,
                             ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_HRTF_SOFT,
                             ALC_FALSE,
                             ALC_OUTPUT_LIMITER_SOFT,
                             ALC_TRUE,
                             0};
    StartOutput(::alcLoopbackOpenDeviceSOFT(nullptr), format);
}

std::vector<float> AudioOutput::Record(double seconds) {
    std::vector<float> samples(std::size_t(seconds * RecordedRate + 0.5) * 2);
    ::alcRenderSamplesSOFT(device, samples.data(), static_cast<ALCsizei>(samples.size() / 2));
    return samples;
}

}  // namespace Engine
