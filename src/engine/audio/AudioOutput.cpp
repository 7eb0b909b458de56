#include "engine/audio/AudioOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cstdlib>
#include <iomanip>
#include <sstream>
#include <unordered_map>
#include <utility>

#include "engine/audio/Sounds.h"
#include "engine/audio/output/ClipBlocks.h"
#include "engine/audio/output/Voice.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Files.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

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

/// Sets what sound services and OpenAL take from the environment alone. What the player has set there stays.
void Introduce(const std::string& name, const std::filesystem::path& icon) {
    ::setenv("PULSE_PROP_OVERRIDE_application.name", name.c_str(), false);
    ::setenv("PULSE_PROP_application.icon_name", icon.c_str(), false);
    std::ostringstream properties;
    properties << "{ application.name = " << std::quoted(name)
               << " application.icon-name = " << std::quoted(icon.string()) << " }";
    ::setenv("PIPEWIRE_PROPS", properties.str().c_str(), false);
    // OpenAL's settings in the last of these folders yield to all others, and to the player's own.
    const char* folders = std::getenv("XDG_CONFIG_DIRS");
    const std::string others = folders && *folders ? folders : "/etc/xdg";
    ::setenv("XDG_CONFIG_DIRS", (others + ":" + (Files::ResourceFolder() / "Sound").string()).c_str(), true);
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
    ClipBlocks::BeginAnew();
    static bool isSubscribed = false;
    if (!std::exchange(isSubscribed, true)) Frame::At(Phase::EndOfFrame).Subscribe(&UpdateVoices).KeepForever();
}

void StopOutput() {
    GetVoices().clear();
    ALCcontext* context = ::alcGetCurrentContext();
    ::alcMakeContextCurrent(nullptr);
    ::alcDestroyContext(context);
    ::alcCloseDevice(std::exchange(device, nullptr));
}

bool OpenCard() {
    const ALCint attributes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    if (ALCdevice* card = ::alcOpenDevice(nullptr)) StartOutput(card, attributes);
    return device != nullptr;
}

/// Opens a card anew when the player has pulled it out, or the sound service has begun anew. Not every driver tells,
/// but all stop taking samples.
void ReplaceLostCard() {
    constexpr double FirstTry = 2;
    static ALCint64SOFT last = 0;      // time on the card's clock
    static double silence = 0;         // seconds since that clock went on
    static double nextTry = FirstTry;  // after so many of them
    ALCint64SOFT now = last;
    if (device) ::alcGetInteger64vSOFT(device, ALC_DEVICE_CLOCK_SOFT, 1, &now);
    if (std::exchange(last, now) != now) {
        silence = 0;
        nextTry = FirstTry;
        return;
    }
    silence += Time::RealDelta();
    if (silence < nextTry) return;
    nextTry = silence + std::min(silence, 30.0);  // seldom, since each writes to the terminal
    if (device) StopOutput();
    if (OpenCard()) last = 0;
}

/// Ends the search for another card.
Disposable& Watch() {
    static FirstUse<Disposable> watch;
    return watch;
}

}  // namespace

bool AudioOutput::Open(const std::string& name, const std::filesystem::path& icon) {
    if (device) return true;
    Introduce(name, icon);
    Watch() = Frame::At(Phase::EndOfFrame).Subscribe(&ReplaceLostCard);
    return OpenCard();
}

void AudioOutput::Close() {
    Watch().Dispose();
    if (device) StopOutput();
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
