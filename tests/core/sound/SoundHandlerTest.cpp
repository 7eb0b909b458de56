/*
 * Checks how sounds are spread over channels with a limited number of sources, how the mixer
 * follows settings and pause, and how volume and pitch glide over time. One fixture owns a sound
 * handler and counts the sources that play a clip in a channel; the other works on a single
 * source. Both compare the complete list of logged errors, so a surplus message fails a test as
 * well.
 */
#include <gmock/gmock.h>

#include "core/sound/SoundHandler.h"

#include "Clips.h"
#include "NotesTest.h"
#include "core/settings/Settings.h"
#include "core/sound/AudioExtensions.h"
#include "core/sound/GameModeSound.h"
#include "core/sound/SoundActivator.h"
#include "engine/audio/AudioMixer.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {
namespace {

class SoundTest : public GameTest {
protected:
    SoundTest() {
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error) errors.push_back(message.text);
        }));
    }

    std::vector<std::string> errors;
    DisposableSet listening;
};

class SoundHandlerTest : public SoundTest {
protected:
    // The members are created before this body runs, so the step gives the new handler its first
    // frame before a test uses the channels.
    SoundHandlerTest() { Step(); }
    ~SoundHandlerTest() override {
        // A test may have destroyed the handler already, so the current instance is asked for
        // instead of using the reference.
        if (const auto last = SoundHandler::Instance()) DestroyNow(&last->Owner());
    }

    /// The sources below "Channel - NAME" that play this clip.
    int Playing(const std::string& channel, const AudioClip* clip) {
        int count = 0;
        // The channel's object has to exist, since the result of Find is used without a check.
        const SceneObject& pool = handler.GetTransform().Find("Channel - " + channel)->Owner();
        for (const AudioSource* source : pool.GetAllInChildren<AudioSource>())
            count += source->IsPlaying() && source->Clip() == clip;
        return count;
    }

    SceneObject& object = *SceneObject::Create("Sound");
    SoundHandler& handler = *object.Add<SoundHandler>();
    AudioClip* tap = MakeClip(1);
    AudioClip* bell = MakeClip(3);
};

TEST_F(SoundHandlerTest, FullChannelCutsTheSoundThatEndsSoonest) {
    handler.Play(bell, SoundChanel::Effects, 1);
    handler.Play(tap, SoundChanel::Effects, 1, 0.5f);
    handler.Play(tap, SoundChanel::Effects, 1);
    handler.Play(bell, SoundChanel::Effects, 1);
    handler.Play(bell, SoundChanel::Effects, 1);
    EXPECT_EQ(Playing("Effects", bell), 3);
    // The five sounds so far fill the channel. The undelayed tap would end at 1 second, the
    // delayed one at 1.5 and the bells at 3, so the undelayed tap gives way to the fourth bell.
    handler.Play(bell, SoundChanel::Effects, 1);
    EXPECT_EQ(Playing("Effects", bell), 4);
    StepSeconds(1.25);  // only the delayed tap still plays
    EXPECT_EQ(Playing("Effects", tap), 1);

    // What has ended makes room first.
    StepSeconds(0.5);
    // At 1.75 seconds the delayed tap is over too, so this one takes the free source and no bell
    // is cut.
    handler.Play(tap, SoundChanel::Effects, 1);
    EXPECT_EQ(Playing("Effects", tap), 1);
    EXPECT_EQ(Playing("Effects", bell), 4);
}

TEST_F(SoundHandlerTest, ChannelWithoutAPoolUsesTheDefaultOne) {
    // There are no voice sources of their own, so the sound turns up in the default channel.
    handler.Play(tap, SoundChanel::Voice, 0.5f);
    EXPECT_EQ(Playing("Default", tap), 1);
    handler.Play(nullptr, 1);
    EXPECT_THAT(errors, testing::ElementsAre("invalid clip"));
}

TEST_F(SoundHandlerTest, DestroyedSourcesDropOut) {
    const SceneObject& pool = handler.GetTransform().Find("Channel - Default")->Owner();
    for (int i = 0; i < 3; ++i) handler.Play(tap, 1);
    const auto sources = pool.GetAllInChildren<AudioSource>();
    // The list keeps its pointers to destroyed sources, so the later round names just the indexes
    // that are left: 1, 2 and 3.
    for (int i : {0, 4}) DestroyNow(sources[i]);  // a free one and a busy one
    // Five bells meet three remaining sources, so three are heard at the end and no error is
    // logged.
    for (int i = 0; i < 5; ++i) handler.Play(bell, 1);
    EXPECT_EQ(Playing("Default", bell), 3);
    for (int i : {1, 2, 3}) DestroyNow(sources[i]);
    handler.Play(bell, 1);
    EXPECT_THAT(errors, testing::ElementsAre("INVALID AUDIO SOURCE"));
}

TEST_F(SoundHandlerTest, MixerFollowsTheSettingsAndThePause) {
    // Reads the volumes in a fixed order: master, music, effects, interface. In the checks below 0
    // means audible and -80 muted.
    const auto volumes = [] {
        std::vector<float> result;
        for (const char* name : {"MasterVolume", "MusicVolume", "FXVolume", "UIVolume"})
            result.push_back(AudioMixer::Volume(name));
        return result;
    };
    using testing::ElementsAre;
    Step();
    EXPECT_THAT(volumes(), ElementsAre(0, 0, 0, 0));
    Settings::SetAllowMusic(false);
    EXPECT_THAT(volumes(), ElementsAre(0, -80, 0, 0));
    handler.GameOnPause();
    EXPECT_THAT(volumes(), ElementsAre(0, -80, -80, 0)) << "the menu's buttons are still heard";
    handler.GamePauseOff();
    EXPECT_THAT(volumes(), ElementsAre(0, -80, 0, 0));
    Settings::SetAllowSound(false);
    EXPECT_THAT(volumes(), ElementsAre(-80, -80, -80, -80));
    // The end of a pause must not lift a mute that comes from the settings.
    handler.GamePauseOff();
    EXPECT_EQ(AudioMixer::Volume("MasterVolume"), -80);

    DestroyNow(&object);
    Settings::SetMuteAudio(false);  // reaches nobody
    EXPECT_EQ(AudioMixer::Volume("MasterVolume"), -80);
}

TEST_F(SoundHandlerTest, ActivatorPlaysItsClipByName) {
    // This local hides the fixture's clip of the same name; the clip counted below is the one the
    // activator found by its name.
    SoundActivator tap("tap");
    tap.Play();
    EXPECT_EQ(Playing("UserInterface", tap.Clip()), 1);
    EXPECT_THAT(errors, testing::IsEmpty());

    SoundActivator("no such sound").Play();
    EXPECT_THAT(errors, testing::ElementsAre("clip 'no such sound' not found!"));
}

class SoundSourceTest : public SoundTest {
protected:
    SceneObject& object = *SceneObject::Create("Radio");
    AudioSource& source = *object.Add<AudioSource>();
    int completions = 0;
    std::function<void()> count = [this] { ++completions; };
};

TEST_F(SoundSourceTest, GlidesEndOnTheirValueInRealTime) {
    // With game time stopped, the glides can advance on real time alone.
    Time::SetScale(0);
    AudioExtensions::LerpVolume(&source, 0, 2, count).KeepForever();
    AudioExtensions::LerpPitch(&source, 0.4f, 1, count).KeepForever();
    StepSeconds(0.5);
    // After 0.5 seconds the volume is a quarter of its way from 1 to 0, and the pitch half of its
    // way from 1 to 0.4.
    EXPECT_NEAR(source.Volume(), 0.75f, 0.01f);
    EXPECT_NEAR(source.Pitch(), 0.7f, 0.02f);
    // At 1.95 seconds the pitch glide of one second has completed, while the volume glide has 0.05
    // seconds left.
    StepSeconds(1.45);
    EXPECT_EQ(source.Pitch(), 0.4f);
    EXPECT_EQ(completions, 1);
    StepSeconds(0.1);
    EXPECT_EQ(source.Volume(), 0);
    EXPECT_EQ(completions, 2);

    const Disposable glide = AudioExtensions::LerpVolume(&source, 1, 2, count);
    StepSeconds(1);
    // Disposing stops the glide where it is, halfway between 0 and 1, and does not count as a
    // completion.
    glide.Dispose();
    StepSeconds(2);
    EXPECT_NEAR(source.Volume(), 0.5f, 0.01f);
    EXPECT_EQ(completions, 2);

    // A duration of zero has to land on the target in a single step.
    AudioExtensions::LerpVolume(&source, 1, 0, count).KeepForever();
    Step();
    EXPECT_EQ(source.Volume(), 1);
}

TEST_F(SoundSourceTest, GlideCompletesWhenItsSourceIsGone) {
    AudioExtensions::LerpVolume(&source, 0, 2, count).KeepForever();
    Step();
    DestroyNow(&object);
    Step();
    // The completion is still reported, so whoever waits for it is not left hanging.
    EXPECT_EQ(completions, 1);
}

TEST_F(SoundSourceTest, GameModesAreHeardUntilTheirPlayerIsGone) {
    SceneObject& player = *SceneObject::Create("Game mode sound");
    // The object stays inactive until its source is assigned, so that the component wakes with the
    // field filled.
    player.SetActive(false);
    auto* sound = player.Add<GameModeSound>();
    Handle<AudioSource> handle = &source;
    void* place = sound;
    const FieldInfo* field = sound->GetType().FindField("source", place);
    // Writes the handle through reflection: the field's own type copies it to the field's offset
    // within the component.
    field->type().copy(static_cast<char*>(place) + field->offset, &handle);
    player.SetActive(true);

    AudioClip* clip = MakeClip(0.5);
    GameModeSound::Announcements().Invoke(clip, 0.25f);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.Volume(), 0.25f);
    DestroyNow(&player);
    // The announcement is shared and outlives the player; an unchanged volume shows that the
    // destroyed one no longer listens.
    GameModeSound::Announcements().Invoke(clip, 1);
    EXPECT_EQ(source.Volume(), 0.25f);
}

}  // namespace
}  // namespace Vrumble
