/*
 * Sets up the sound channels of a scene and keeps the mixer in line with the player's settings and
 * the pause. On waking it builds default channels if the scene has none, then starts the
 * distributor; from OnStart on, each change of the sound settings sets the mixer's volumes anew.
 * Pausing goes the same way through ApplySettings, which works out every volume from the current
 * state, so repeated calls do no harm.
 */
#include "core/sound/SoundHandler.h"

#include "core/names/Literals.h"
#include "core/settings/Settings.h"
#include "engine/audio/AudioMixer.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SoundHandler, BASES(SceneSingleton<SoundHandler>) FIELDS(distributor) CALLS(GameOnPause, GamePauseOff))

bool SoundHandler::SoundAllowed() {
    return Settings::AllowSound();
}

void SoundHandler::OnAwake() {
    Console::Log(std::string("sound is ") + (SoundAllowed() ? "" : "not ") + "allowed");
    // Must come before Init, which copies the channels into its pools.
    if (distributor.channelingSources.empty()) MakeDefaultChannels();
    distributor.Init();
}

void SoundHandler::OnStart() {
    ApplySettings();
    Own(Settings::SoundSettingsChanged().Subscribe([this] { ApplySettings(); }));
}

void SoundHandler::MakeDefaultChannels() {
    using namespace Literals::AUDIO;
    constexpr int SourceCount = 5;
    // Channels not listed here, such as Voice, fall back to the default pool. Default and Effects
    // have separate sources but share one output, so they are muted together.
    const std::pair<SoundChanel, const char*> channels[] = {
        {SoundChanel::Default, FXVolume},
        {SoundChanel::Music, MusicVolume},
        {SoundChanel::Effects, FXVolume},
        {SoundChanel::UserInterface, UIVolume},
    };
    for (const auto& [channel, output] : channels) {
        const std::string name = TypeOf<SoundChanel>().ValueName(static_cast<int>(channel));
        SceneObject* parent = SceneObject::Create("Channel - " + name, &GetTransform());
        auto& pool = distributor.channelingSources.emplace_back();
        pool.Channel = channel;
        // Five sounds can overlap on a channel; a sixth cuts off the one that would end first.
        for (int i = 0; i < SourceCount; ++i) {
            SceneObject* object = SceneObject::Create("Audio Source " + std::to_string(i), &parent->GetTransform());
            auto* source = object->Add<AudioSource>();
            source->SetOutput(output);
            pool.AudioSources.push_back(source);
        }
    }
}

void SoundHandler::ApplySettings() {
    using namespace Literals::AUDIO;
    AudioMixer::SetVolume(MasterVolume, Mute(Settings::MuteAudio()));
    AudioMixer::SetVolume(MusicVolume, Mute(isPaused || !Settings::AllowMusic()));
    AudioMixer::SetVolume(FXVolume, Mute(isPaused || !SoundAllowed()));
    // The pause is left out here, so that interface sounds are still heard while the game is
    // paused.
    AudioMixer::SetVolume(UIVolume, Mute(!SoundAllowed()));
}

// The pause is a flag and not a count: one GamePauseOff ends it, however often this was called.
void SoundHandler::GameOnPause() {
    isPaused = true;
    ApplySettings();
}

void SoundHandler::GamePauseOff() {
    isPaused = false;
    ApplySettings();
}

}  // namespace Vrumble
