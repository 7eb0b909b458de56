#include "engine/audio/AudioOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <future>
#include <iomanip>
#include <sstream>
#include <thread>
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

void StartOutput(ALCcontext* context) {
    device = ::alcGetContextsDevice(context);
    ::alcMakeContextCurrent(context);
    ::alDistanceModel(AL_NONE);
    static bool isSubscribed = false;
    if (!std::exchange(isSubscribed, true)) Frame::At(Phase::EndOfFrame).Subscribe(&UpdateVoices).KeepForever();
}

/// Nothing is heard any more, and OpenAL isn't asked for anything. What is left may be closed on any thread.
ALCcontext* LeaveOutput() {
    if (!device) return nullptr;
    GetVoices().clear();
    ClipBlocks::BeginAnew();
    ALCcontext* context = ::alcGetCurrentContext();
    ::alcMakeContextCurrent(nullptr);
    device = nullptr;
    return context;
}

void CloseCard(ALCcontext* context) {
    if (!context) return;
    ALCdevice* card = ::alcGetContextsDevice(context);
    ::alcDestroyContext(context);
    ::alcCloseDevice(card);
}

/// Null while there is none.
ALCcontext* OpenCard() {
    ALCdevice* card = ::alcOpenDevice(nullptr);
    if (!card) return nullptr;
    const ALCint attributes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    ALCcontext* context = ::alcCreateContext(card, attributes);
    if (!context) ::alcCloseDevice(card);
    return context;
}

/// Opening and closing a card takes as long as the sound service likes, for ever if that hangs. So it has a thread of
/// its own, which the end of the program doesn't wait for. Nobody else may ask OpenAL for anything meanwhile.
class CardChange {
public:
    void Begin(std::function<ALCcontext*()> change) {
        [[maybe_unused]] static const int isPrepared = ::on_exit(&LeaveBehind, this);
        std::packaged_task<ALCcontext*()> task(std::move(change));
        result = task.get_future();
        std::thread(std::move(task)).detach();
    }
    bool IsRunning() const { return result.valid(); }
    bool IsDone(double patience = 0) const {
        return result.wait_for(std::chrono::duration<double>(patience)) == std::future_status::ready;
    }
    /// The card that it has opened, if any.
    ALCcontext* Take() { return result.get(); }

private:
    /// OpenAL's own end would take from the thread what it still works with.
    static void LeaveBehind(int status, void* change) {
        const auto& self = *static_cast<const CardChange*>(change);
        if (!self.IsRunning() || self.IsDone()) return;
        std::fflush(nullptr);
        ::_exit(status);
    }

    std::future<ALCcontext*> result;
};

CardChange change;

/// Opens a card anew when the player has pulled it out, or the sound service has begun anew. Not every driver tells,
/// but all stop taking samples.
void ReplaceLostCard() {
    // Seconds.
    constexpr double FirstWait = 2;
    constexpr double LongestWait = 30;
    static ALCint64SOFT last = 0;    // time on the card's clock
    static double silence = 0;       // since that clock went on
    static double played = 0;        // while it did
    static double wait = FirstWait;  // before the next try
    if (change.IsRunning()) {
        if (!change.IsDone()) return;
        if (ALCcontext* opened = change.Take()) StartOutput(opened);
    }
    ALCint64SOFT now = last;
    if (device) ::alcGetInteger64vSOFT(device, ALC_DEVICE_CLOCK_SOFT, 1, &now);
    if (std::exchange(last, now) != now) {
        silence = 0;
        played += Time::RealDelta();
        if (played > FirstWait) wait = FirstWait;  // one that is suspended takes its first samples, too
        return;
    }
    silence += Time::RealDelta();
    if (silence < wait) return;
    silence = played = 0;
    wait = std::min(2 * wait, LongestWait);  // seldom, since each writes to the terminal
    change.Begin([lost = LeaveOutput()] {
        CloseCard(lost);
        return OpenCard();
    });
}

/// Ends the search for another card.
Disposable& Watch() {
    static FirstUse<Disposable> watch;
    return watch;
}

}  // namespace

void AudioOutput::Open(const std::string& name, const std::filesystem::path& icon) {
    if (device) return;
    Introduce(name, icon);
    if (!change.IsRunning()) change.Begin(&OpenCard);
    Watch() = Frame::At(Phase::EndOfFrame).Subscribe(&ReplaceLostCard);
}

void AudioOutput::Close() {
    constexpr double Patience = 1;  // seconds
    Watch().Dispose();
    ALCcontext* context = LeaveOutput();
    if (change.IsRunning()) {
        if (!change.IsDone(Patience)) return;
        context = change.Take();
    }
    if (!context) return;
    change.Begin([context]() -> ALCcontext* {
        CloseCard(context);
        return nullptr;
    });
    if (change.IsDone(Patience)) change.Take();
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
    StartOutput(::alcCreateContext(::alcLoopbackOpenDeviceSOFT(nullptr), format));
}

std::vector<float> AudioOutput::Record(double seconds) {
    std::vector<float> samples(std::size_t(seconds * RecordedRate + 0.5) * 2);
    ::alcRenderSamplesSOFT(device, samples.data(), static_cast<ALCsizei>(samples.size() / 2));
    return samples;
}

}  // namespace Engine
