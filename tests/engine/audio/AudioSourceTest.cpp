/*
 * Checks a source's own clock without listening to it: how many frames a sound lasts under pitch,
 * delay, offset, pause and looping, and when its clip counts as in use. FramesUntilEnd steps the
 * game until the source stops and returns the count. At sixty frames a second, the clip of half a
 * second takes 30.
 */
#include "engine/audio/AudioSource.h"

#include <set>

#include "Clips.h"
#include "GameTest.h"
#include "SetFields.h"
#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

class AudioSourceTest : public GameTest {
protected:
    AudioSourceTest() { source.SetClip(&clip); }

    int FramesUntilEnd() {
        int frames = 0;
        // The limit keeps a sound that doesn't end from hanging the test. A source that isn't
        // playing gives 0.
        for (; source.IsPlaying() && frames < 1000; ++frames) Step();
        return frames;
    }

    AudioClip& clip = *MakeClip(0.5);
    SceneObject& object = *SceneObject::Create("Radio");
    AudioSource& source = *object.Add<AudioSource>();
};

TEST_F(AudioSourceTest, ClipLastsAsManyFramesAsItsLengthPitchAndDelaySay) {
    EXPECT_DOUBLE_EQ(clip.Length(), 0.5);
    source.Play();
    EXPECT_EQ(FramesUntilEnd(), 30);

    source.SetPitch(2);
    source.Play();
    EXPECT_EQ(FramesUntilEnd(), 15);

    source.SetPitch(0.5f);
    source.Play();
    Step(20);
    // 20 frames at half speed use up 1/6 s of the clip. The 1/3 s left takes 1/6 s at double
    // speed, which is 10 frames.
    source.SetPitch(2);  // a third of a second at half speed, the rest at twice the speed
    EXPECT_EQ(FramesUntilEnd(), 10);

    source.SetPitch(1);
    source.PlayDelayed(0.25f);
    // The delay counts as playing: 15 frames of waiting and 30 of sound.
    EXPECT_EQ(FramesUntilEnd(), 45);

    source.SetStartOffset(0.4f);
    source.Play();
    // An offset of 0.4 s leaves 0.1 s of the clip.
    EXPECT_EQ(FramesUntilEnd(), 6);
}

TEST_F(AudioSourceTest, StartsVaryInPitch) {
    SetFields(source, R"({"variation": 0.2})");
    std::set<int> lengths;
    for (int i = 0; i < 10; ++i) {
        source.Play();
        lengths.insert(FramesUntilEnd());
    }
    EXPECT_GT(lengths.size(), 3u);
    // The pitch varies from 0.8 to 1.2, so the lengths lie between 30 / 1.2 = 25 and 30 / 0.8 =
    // 37.5, rounded up to 38.
    EXPECT_GE(*lengths.begin(), 25);
    EXPECT_LE(*lengths.rbegin(), 38);
}

TEST_F(AudioSourceTest, GoesOnWhileGameTimeStandsStill) {
    Time::SetScale(0);
    source.Play();
    EXPECT_EQ(FramesUntilEnd(), 30);
}

TEST_F(AudioSourceTest, PauseHoldsTheClipAndItsDelay) {
    source.PlayDelayed(0.1f);
    Step(3);
    source.Pause();
    Step(100);
    EXPECT_FALSE(source.IsPlaying());
    // A paused source isn't playing, but it still needs its clip for Resume.
    EXPECT_TRUE(clip.IsInUse());
    source.Resume();
    // Three of the six delay frames were used before the pause, so three remain, and 30 of sound.
    // The 100 paused frames don't count.
    EXPECT_EQ(FramesUntilEnd(), 33);

    source.Resume();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, LoopsUntilTheLoopIsTakenAway) {
    source.SetLooping(true);
    source.Play();
    Step(75);
    EXPECT_TRUE(source.IsPlaying());
    // 75 frames are 1.25 s, two and a half rounds. Half a round is left when looping ends, hence
    // the 15 frames.
    EXPECT_NEAR(source.Position(), 0.25, 1e-6);
    source.SetLooping(false);
    EXPECT_EQ(FramesUntilEnd(), 15);
    source.SetLooping(true);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, DisablingEndsItAndPlayingStartsAnew) {
    source.Play();
    Step(15);
    source.SetEnabled(false);
    EXPECT_FALSE(source.IsPlaying());
    // Playing while disabled is dropped, not saved up until the source is enabled again.
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    source.SetEnabled(true);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_EQ(FramesUntilEnd(), 30);
}

TEST_F(AudioSourceTest, ClipIsInUseWhileItPlaysAlsoWithoutItsSource) {
    EXPECT_FALSE(clip.IsInUse());
    source.Play();
    EXPECT_TRUE(clip.IsInUse());
    source.Stop();
    EXPECT_FALSE(clip.IsInUse());

    source.PlayOneShot(&clip);
    // A one-shot sound goes on without its source, so the clip stays in use for its full 30
    // frames.
    object.Destroy();
    Step(29);
    EXPECT_TRUE(clip.IsInUse());
    Step();
    EXPECT_FALSE(clip.IsInUse());
}

TEST_F(AudioSourceTest, ClipThatIsGoneEndsTheSound) {
    source.Play();
    DestroyNow(&clip);
    EXPECT_FALSE(source.IsPlaying());
    // Without its clip the source stays silent, and Play doesn't throw.
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

TEST(AudioClipTest, BrokenFilesAreRefused) {
    EXPECT_THROW(AudioClip::FromVorbis(""), DataError);
    // The start of a real Ogg file alone isn't enough to be accepted.
    EXPECT_THROW(AudioClip::FromVorbis("OggS, but no more than that"), DataError);
}

}  // namespace
}  // namespace Engine
