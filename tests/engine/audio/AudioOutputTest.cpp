/*
 * Records the mixed sound in memory and measures its peaks, so that loudness, side, pauses and
 * loops are judged by what would be heard. One recorder serves the whole suite, while each test
 * has its own source with a clip of half a second. Listen steps the game by a frame and then
 * records a sixtieth of a second, which keeps game and sound together. The last test instead opens
 * a real output whose sound service doesn't answer.
 */
#include "engine/audio/AudioOutput.h"

#include <poll.h>
#include <sys/socket.h>
#include <sys/un.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <string>

#include "Clips.h"
#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

/// Listens to what a player would hear.
class AudioOutputTest : public GameTest {
protected:
    struct Loudness {
        float left = 0;
        float right = 0;
    };

    static void SetUpTestSuite() { AudioOutput::OpenRecorder(); }
    static void TearDownTestSuite() { AudioOutput::Close(); }

    AudioOutputTest() { source.SetClip(MakeClip(0.5)); }
    // The recorder lives on after the fixture, so a source that is still looping has to end here
    // or the next test could hear it.
    ~AudioOutputTest() override { DestroyNow(&object); }

    /// The peaks of the last of those frames.
    Loudness Listen(int frames = 1) {
        std::vector<float> samples;
        for (int i = 0; i < frames; ++i) {
            Step();
            // Every frame is recorded to move the sound along, though just the last one is kept
            // for measuring.
            samples = AudioOutput::Record(1.0 / 60);
        }
        Loudness loudness;
        // Samples come in pairs, left before right.
        for (std::size_t i = 0; i < samples.size(); i += 2) {
            loudness.left = std::max(loudness.left, std::abs(samples[i]));
            loudness.right = std::max(loudness.right, std::abs(samples[i + 1]));
        }
        return loudness;
    }

    SceneObject& object = *SceneObject::Create("Radio");
    AudioSource& source = *object.Add<AudioSource>();
};

TEST_F(AudioOutputTest, HearsASoundFromItsStartToItsEnd) {
    EXPECT_EQ(Listen(3).left, 0);
    source.Play();
    EXPECT_GT(Listen().left, 0.2f);
    // 1 + 28 frames lie within the 30 that half a second takes. The six after them reach past the
    // end and have to finish in silence.
    EXPECT_GT(Listen(28).left, 0.2f);
    EXPECT_EQ(Listen(6).left, 0);

    source.SetLooping(true);
    source.Play();
    for (int i = 0; i < 100; ++i) EXPECT_GT(Listen().left, 0.2f) << "frame " << i;
    source.Stop();
    EXPECT_EQ(Listen(6).left, 0);
}

TEST_F(AudioOutputTest, GoesOnWhereItIsOnTheNextDevice) {
    source.Play();
    EXPECT_GT(Listen(10).left, 0.2f);
    AudioOutput::Close();
    AudioOutput::OpenRecorder();
    // 10 + 18 = 28 of 30 frames, so the sound is still there, and six more take it past its end.
    // Had the new device started it over, it would be at frame 24 and still be heard.
    EXPECT_GT(Listen(18).left, 0.2f);
    EXPECT_EQ(Listen(6).left, 0);
}

TEST_F(AudioOutputTest, PausesAndOutlivesItsClip) {
    source.SetLooping(true);
    source.Play();
    EXPECT_GT(Listen(10).left, 0.2f);
    source.Pause();
    EXPECT_EQ(Listen(6).left, 0);
    source.Resume();
    EXPECT_GT(Listen(3).left, 0.2f);
    // A pitch of 0 silences the sound without ending it: with a pitch above 0 it is heard again,
    // with no new call to Play.
    source.SetPitch(0);
    EXPECT_EQ(Listen(6).left, 0);
    source.SetPitch(0.5f);
    EXPECT_GT(Listen(3).left, 0.2f);
    DestroyNow(source.Clip());
    EXPECT_EQ(Listen(6).left, 0);
}

TEST_F(AudioOutputTest, ManyLoudSoundsAtOnceDontCrackle) {
    for (int i = 0; i < 8; ++i) source.PlayOneShot(source.Clip());
    Listen(2);
    const float together = Listen(10).left;
    EXPECT_GT(together, 0.5f);
    // Eight sounds together have to stay within full scale, with a little room for rounding.
    EXPECT_LE(together, 1.001f);
}

TEST_F(AudioOutputTest, EqualSoundsShareTheirLoudness) {
    source.SetVolume(0.5f);
    const auto hear = [this](int count) {
        for (int i = 0; i < count; ++i) source.PlayOneShot(source.Clip());
        const float loudness = Listen(6).left;
        // With the six frames before, this is 46, more than the clip's 30, so one round has ended
        // before the next begins.
        Listen(40);
        return loudness;
    };
    const float one = hear(1);
    EXPECT_GT(one, 0.1f);
    // Four equal sounds are twice as loud as one, the square root of their number, and eleven are
    // no louder than four.
    EXPECT_NEAR(hear(4), 2 * one, 0.02f);
    EXPECT_NEAR(hear(11), 2 * one, 0.02f);
}

TEST_F(AudioOutputTest, LoopsWithoutASeam) {
    source.SetClip(MakeClip(0.25, 440, 2));  // 110 whole waves
    source.SetLooping(true);
    source.Play();
    std::vector<float> left;
    for (int frame = 0; frame < 60; ++frame) {
        Step();
        const std::vector<float> samples = AudioOutput::Record(1.0 / 60);
        for (std::size_t i = 0; i < samples.size(); i += 2) left.push_back(samples[i]);
    }
    // A wave that repeats after 0.25 s, which is 11025 samples.
    float difference = 0;
    // The start is left out. A second holds about 44100 samples, so some 28000 pairs are compared
    // across several repeats, and a gap or a click at the seam would shift them apart.
    for (std::size_t i = 5000; i + 11025 < left.size(); ++i)
        difference = std::max(difference, std::abs(left[i] - left[i + 11025]));
    EXPECT_LT(difference, 0.01f);
}

TEST_F(AudioOutputTest, MixerWeighsTheSourcesOfAnOutput) {
    source.SetLooping(true);
    source.SetOutput("FXVolume");
    source.Play();
    const float normal = Listen(4).left;
    // The source goes to another output, so this must leave it as it was.
    AudioMixer::SetVolume("MusicVolume", -80);
    EXPECT_NEAR(Listen(4).left, normal, 0.02f);
    // Volumes are in decibels: -6.02 is a factor of 10^(-6.02 / 20), about one half. At -80
    // complete silence is expected, not merely a very small value.
    AudioMixer::SetVolume("FXVolume", -6.02f);
    EXPECT_NEAR(Listen(4).left, normal / 2, 0.02f);
    AudioMixer::SetVolume("MasterVolume", -80);
    EXPECT_EQ(Listen(4).left, 0);
    AudioMixer::SetVolume("MasterVolume", 0);
    AudioMixer::SetMuted(true);
    EXPECT_EQ(Listen(4).left, 0);
    AudioMixer::SetMuted(false);
    // Muting leaves the volumes alone, so the half set before is back.
    EXPECT_NEAR(Listen(4).left, normal / 2, 0.02f);
}

TEST_F(AudioOutputTest, PlaceDecidesSideAndLoudness) {
    SceneObject& ear = *SceneObject::Create("Ear");
    ear.Add<AudioListener>();
    source.SetLooping(true);
    // Between 1 and 11 the loudness falls in a straight line: 0.9 at distance 2 and 0.5 at 6,
    // hence the 5 / 9 below. At 12 nothing is left.
    source.SetSpace({.blend = 1, .rollOff = RollOff::Linear, .minDistance = 1, .maxDistance = 11});
    object.GetTransform().SetPosition({2, 0, 0});
    source.Play();
    const Loudness near = Listen(5);
    EXPECT_GT(near.right, 2 * near.left);
    // The source stays where it is. Turning the listener half round moves it from the right to the
    // left.
    ear.GetTransform().SetRotation(Quaternion::Euler({0, 180, 0}));
    const Loudness turned = Listen(5);
    EXPECT_GT(turned.left, 2 * turned.right);
    ear.GetTransform().SetRotation({});
    object.GetTransform().SetPosition({6, 0, 0});
    EXPECT_NEAR(Listen(5).right, near.right * 5 / 9, 0.03f);
    object.GetTransform().SetPosition({12, 0, 0});
    EXPECT_EQ(Listen(5).right, 0);
}

using SoundServiceTest = GameTest;

TEST_F(SoundServiceTest, OneThatHangsHoldsUpNeitherFramesNorTheEnd) {
    const TemporaryFolder folder;
    const std::string path = folder / "service";
    sockaddr_un address{AF_UNIX, {}};
    // One byte fewer than there is room for, so the zero that ends the path remains.
    path.copy(address.sun_path, sizeof(address.sun_path) - 1);
    // It takes calls, and never answers.
    pollfd service{::socket(AF_UNIX, SOCK_STREAM, 0), POLLIN, 0};
    ASSERT_EQ(::bind(service.fd, reinterpret_cast<const sockaddr*>(&address), sizeof(address)), 0);
    ASSERT_EQ(::listen(service.fd, 1), 0);
    ::setenv("PULSE_SERVER", ("unix:" + path).c_str(), 1);
    ::setenv("ALSOFT_DRIVERS", "pulse", 1);

    // The limit covers opening, ten seconds of game time and closing. It is below those ten
    // seconds, so waiting for the service in real time would break it.
    const auto start = std::chrono::steady_clock::now();
    AudioOutput::Open("Vrumble", "");
    // Waits up to five seconds for the connection. Without this check the test would also pass if
    // the output never tried the service.
    ASSERT_EQ(::poll(&service, 1, 5000), 1) << "nobody has called";
    StepSeconds(10);
    AudioOutput::Close();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
}

}  // namespace
}  // namespace Engine
