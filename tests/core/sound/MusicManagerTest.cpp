/*
 * Drives a music manager through a ride: go, crash, revive, changed settings and the end of the
 * scene. The fixture writes short tracks into a temporary folder, hands their names over as the
 * track list and gathers logged errors in one string. Tracks load over several steps, so the tests
 * step before they expect a clip, or press go early on purpose.
 */
#include "core/sound/MusicManager.h"

#include <set>

#include "Clips.h"
#include "GameTest.h"
#include "SetFields.h"
#include "TemporaryFolder.h"
#include "core/settings/Settings.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {
namespace {

/// A location with three tracks of one second each.
class MusicManagerTest : public GameTest {
protected:
    MusicManagerTest() {
        const std::string track = ToneFile(1);
        std::vector<AssetReference> tracks;
        for (const char* name : {"First", "Second", "Third"}) {
            Files::Write(resources / (std::string(name) + ".ogg"), track);
            tracks.emplace_back(name);
        }
        Assets::SetRoot(resources.path);
        // The function owns a copy of the list, since it outlives this constructor.
        MusicManager::SetTrackList([tracks] { return tracks; });
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error || message.type == LogType::Exception) errors += message.text + '\n';
        }));
    }

    MusicManager& Start() {
        // This is the volume that a revive has to bring back after a fade.
        source.SetVolume(0.8f);
        return *object.Add<MusicManager>();
    }
    std::string Track() { return source.Clip() ? source.Clip()->Name() : ""; }

    TemporaryFolder resources;
    std::string errors;
    DisposableSet listening;
    SceneObject& object = *SceneObject::Create("Music");
    // Declared after object, because members are initialised in this order and the source is added
    // to it.
    AudioSource& source = *object.Add<AudioSource>();
};

TEST_F(MusicManagerTest, RideStartsTheTrackAlsoWhileItLoads) {
    MusicManager& manager = Start();
    EXPECT_EQ(MusicManager::Instance(), &manager);
    EXPECT_FALSE(source.Clip());
    // Go comes before the track has loaded, so the wish to play has to be kept until it has.
    manager.OnGoButtonClicked();
    Step(3);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_TRUE(source.IsLooping());
    // A track lasts one second, so sound after five more proves the loop.
    StepSeconds(5);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(errors, "");
}

TEST_F(MusicManagerTest, LocationWithoutMusicStaysSilent) {
    MusicManager::SetTrackList({});
    MusicManager& manager = Start();
    Step(3);
    manager.OnGoButtonClicked();
    // The comparison takes in the whole collected text, so a second report would fail too.
    EXPECT_EQ(errors, "missing musicSource.clip on MusicManager\n");
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(MusicManagerTest, AnotherTrackFollowsEachOne) {
    MusicManager& manager = Start();
    SetFields(manager, R"({"loopOneClip": false})");
    Step(3);
    manager.OnGoButtonClicked();

    std::set<std::string> heard;
    for (int i = 0; i < 20; ++i) {
        const std::string before = Track();
        heard.insert(before);
        // One second lets the current track run out. The loop at the end of the round then waits
        // for a position within 0.1 of a track's start, so that the next second again reaches an
        // end.
        StepSeconds(1);
        Step(3);  // the next one loads
        EXPECT_TRUE(source.IsPlaying());
        EXPECT_NE(Track(), before);
        while (source.Position() > 0.1) Step();
    }
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(MusicManagerTest, NextSceneBeginsWithAnotherTrack) {
    // Source and manager are new in each round, so the memory of the last track has to outlive
    // them.
    std::string last;
    for (int scene = 0; scene < 10; ++scene) {
        SceneObject& music = *SceneObject::Create("Music");
        auto* player = music.Add<AudioSource>();
        music.Add<MusicManager>();
        Step(3);
        ASSERT_TRUE(player->Clip());
        EXPECT_NE(player->Clip()->Name(), last);
        last = player->Clip()->Name();
        DestroyNow(&music);
    }
}

TEST_F(MusicManagerTest, DiesAwayWithTheCarAndComesBack) {
    MusicManager& manager = Start();
    Step(3);
    manager.OnGoButtonClicked();
    manager.OnPlayerCrashed();
    StepSeconds(1);
    // Halfway through a fade of about two seconds the volume has gone from 0.8 to 0.4 and the
    // pitch from 1 to 0.6.
    EXPECT_NEAR(source.Volume(), 0.4f, 0.02f);
    EXPECT_NEAR(source.Pitch(), 0.6f, 0.02f);
    manager.OnPlayerRevive();
    StepSeconds(2.1);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_FLOAT_EQ(source.Volume(), 0.8f);
    EXPECT_EQ(source.Pitch(), 1);

    manager.OnPlayerCrashed();
    // This time the fade runs out and the source stops, so the revive has to start it again and
    // not just undo a fade.
    StepSeconds(2.1);
    EXPECT_FALSE(source.IsPlaying());
    manager.OnPlayerRevive();
    EXPECT_TRUE(source.IsPlaying());
}

TEST_F(MusicManagerTest, FollowsTheMusicSetting) {
    Settings::SetAllowMusic(false);
    MusicManager& manager = Start();
    Step(3);
    manager.OnGoButtonClicked();
    manager.OnPlayerCrashed();
    StepSeconds(1);
    EXPECT_FALSE(source.IsPlaying());
    // With music off the crash starts no fade, which would have lowered the pitch.
    EXPECT_EQ(source.Pitch(), 1);

    Settings::SetAllowMusic(true);
    EXPECT_TRUE(source.IsPlaying());
    StepSeconds(0.5);
    // Switching all sound off and on keeps the place at 0.5, whereas switching the music off and
    // on starts the track from 0.
    Settings::SetAllowSound(false);
    Settings::SetAllowSound(true);
    EXPECT_NEAR(source.Position(), 0.5, 0.001);
    Settings::SetAllowMusic(false);
    EXPECT_FALSE(source.IsPlaying());
    Settings::SetAllowMusic(true);
    EXPECT_EQ(source.Position(), 0);
}

TEST_F(MusicManagerTest, EndOfTheSceneEndsEverything) {
    Start().OnGoButtonClicked();  // its track is still loading
    DestroyNow(&object);
    EXPECT_FALSE(MusicManager::Instance());
    // The settings outlive the manager, so changing them must not reach the destroyed one, nor may
    // the unfinished load.
    Settings::SetAllowMusic(false);
    Settings::SetAllowMusic(true);
    StepSeconds(1);

    SceneObject& next = *SceneObject::Create("Music");
    next.Add<AudioSource>();
    MusicManager& manager = *next.Add<MusicManager>();
    Step(3);
    manager.OnGoButtonClicked();
    const Handle<AudioClip> track = next.Get<AudioSource>()->Clip();
    manager.OnPlayerCrashed();
    EXPECT_TRUE(track);
    DestroyNow(&next);
    // The scene ended in the middle of a fade; the clip has to be released all the same.
    StepSeconds(3);
    EXPECT_FALSE(track);
    EXPECT_EQ(errors, "");
}

}  // namespace
}  // namespace Vrumble
