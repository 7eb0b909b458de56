/*
 * Steps a game loop by hand and checks when on-demand loading calls back, what it delivers and
 * when a released asset goes. The fixture writes three small songs to a temporary folder and makes
 * that the asset root. Requests get a callback from Note, which adds a line to a list, and
 * TakeNotes empties the list, so a check covers what came since the previous one. The order of
 * lines and the number of steps between them are what the tests compare.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"
#include "engine/assets/OnDemand.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

/// A large asset that somebody may be working with.
class Song : public Asset {
    REFLECT_CLASS(Song, BASES(Asset))
public:
    bool IsInUse() const override { return isPlaying; }
    bool isPlaying = false;
};

// A file whose whole text is "noise" makes the loader throw, which gives a file that exists and
// still can't be loaded. Any other text makes a new Song.
const AssetLoader songLoader(".song", &TypeOf<Song>, [](const std::filesystem::path& file) -> Asset* {
    if (Files::Read(file) == "noise") throw DataError("noise");
    return new Song();
});

class OnDemandTest : public GameTest {
protected:
    OnDemandTest() {
        Assets::SetRoot(resources.path);
        for (const char* name : {"A", "B", "C"}) Write(std::string("Songs/") + name + ".song", "la");
    }

    void Write(const std::string& file, const std::string& text) { Files::Write(resources / file, text); }

    /// Notes the names of what came, or "nothing".
    AssetOperation::Callback Note(const std::string& who) {
        // The callback keeps a pointer to the fixture, so it must not run after the test has
        // ended. An operation without a result is noted as "nothing", whatever its list holds.
        return [this, who](const AssetOperation& operation) {
            std::string names = who + ":";
            for (const Song* song : operation.Results<Song>()) names += ' ' + song->Name();
            notes.push_back(operation.Result<Song>() ? names : who + ": nothing");
        };
    }
    std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }

    TemporaryFolder resources;
    std::vector<std::string> notes;
};

TEST_F(OnDemandTest, CallsBackOnceInALaterFrameOrAtOnceWhenDone) {
    const AssetReference a("Songs/A");
    // Also a request made while a frame runs has to wait for the next one.
    AssetOperation operation;
    // The subscription ends itself on its first run, so that a later Step doesn't ask again. Both
    // it and the operation are captured by reference and have to outlive the steps.
    Disposable asks = Frame::At(Phase::Input).Subscribe([&] {
        asks.Dispose();
        operation = OnDemand::Load<Song>(a);
        operation.WhenDone(Note("first"));
    });
    EXPECT_FALSE(OnDemand::Find(a).IsValid());
    Step();
    EXPECT_TRUE(OnDemand::Find(a).IsValid());
    // The request was made in the Input phase of the frame that has just run, and that frame still
    // didn't serve it.
    EXPECT_FALSE(operation.IsDone());
    EXPECT_FALSE(operation.Result<Song>());
    OnDemand::Load<Song>(a).WhenDone(Note("second"));
    EXPECT_THAT(TakeNotes(), IsEmpty());
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("first: A", "second: A"));
    // The asset is there already, so the callback runs inside WhenDone, with no step in between.
    OnDemand::Find(a).WhenDone(Note("third"));
    EXPECT_THAT(TakeNotes(), ElementsAre("third: A"));
    EXPECT_EQ(operation.Result<Song>(), Assets::Load<Song>("Songs/A"));
    Step(3);
    EXPECT_THAT(TakeNotes(), IsEmpty());
}

TEST_F(OnDemandTest, AFrameLoadsOneAsset) {
    // The label names a folder rather than single assets, and stands for all three songs in it.
    Write("Labels/Best.txt", "Songs/\n");
    OnDemand::LoadLabel<Song>("Best").WhenDone(Note("best"));
    OnDemand::LoadPath<Song>("Songs/B").WhenDone(Note("path"));
    OnDemand::LoadLabel<Song>("None").WhenDone(Note("none"));
    std::vector<std::vector<std::string>> frames;
    for (int i = 0; i < 6; ++i) {
        Step();
        frames.push_back(TakeNotes());
    }
    // A, B and C take a frame each, so the label calls back in the third. Songs/B is loaded by
    // then, yet its own request still takes the fourth frame, and the unknown label the fifth.
    EXPECT_THAT(frames, ElementsAre(IsEmpty(), IsEmpty(), ElementsAre("best: A B C"), ElementsAre("path: B"),
                                    ElementsAre("none: nothing"), IsEmpty()));
}

TEST_F(OnDemandTest, AFailureCallsBackWithNothingAndIsForgotten) {
    std::vector<std::string> console;
    const Disposable hears =
        Console::Written().Subscribe([&](const Console::Message& message) { console.push_back(message.text); });
    const AssetReference a("Songs/A");
    Write("Songs/A.song", "noise");
    OnDemand::Load<Song>(a).WhenDone(Note("broken"));
    OnDemand::LoadPath<Song>("Songs/None").WhenDone(Note("missing"));
    OnDemand::LoadPath<TextAsset>("Songs/B").WhenDone(Note("other class"));
    Step(3);
    EXPECT_THAT(TakeNotes(), ElementsAre("broken: nothing", "missing: nothing", "other class: nothing"));
    // Exactly one message is expected: the loader's error is written to the console, while an
    // absent file and a wrong class are not.
    EXPECT_THAT(console, ElementsAre(HasSubstr("noise")));
    hears.Dispose();

    Write("Songs/A.song", "la");
    // A failed result isn't kept: the same reference is tried again with the new text, and takes a
    // frame as any first request does.
    OnDemand::Load<Song>(a).WhenDone(Note("again"));
    EXPECT_THAT(TakeNotes(), IsEmpty());
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("again: A"));
}

TEST_F(OnDemandTest, AReleasedAssetGoesUnlessSomebodyNeedsIt) {
    const AssetReference a("Songs/A"), b("Songs/B"), c("Songs/C");
    for (const AssetReference& reference : {a, b, c}) OnDemand::Load<Song>(reference);
    Step(3);
    const Handle<Song> played = OnDemand::Find(a).Result<Song>();
    const Handle<Song> shared = OnDemand::Find(b).Result<Song>();
    const Handle<Song> wanted = OnDemand::Find(c).Result<Song>();
    ASSERT_TRUE(played && shared && wanted);
    played->isPlaying = true;
    // This gives B a second user besides OnDemand, which is what keeps it after the release.
    Assets::Load<Song>("Songs/B");

    const AssetOperation operation = OnDemand::Find(a);
    for (const AssetReference& reference : {a, b, c}) OnDemand::Release(reference);
    // An operation fetched before the release loses its validity and its result at once, even
    // though the playing song itself lives on.
    EXPECT_FALSE(operation.IsValid());
    EXPECT_FALSE(operation.Result<Song>());
    // Asking again before a frame has passed rescues C: the old object is handed out, not a new
    // one.
    OnDemand::Load<Song>(c);
    Step(2);
    EXPECT_TRUE(played && shared && wanted);
    EXPECT_EQ(OnDemand::Find(c).Result<Song>(), wanted);
    // A has survived two frames after its release because it was in use. The release isn't
    // forgotten, so one frame after the use ends, the song goes.
    played->isPlaying = false;
    Step();
    EXPECT_FALSE(played);
    EXPECT_TRUE(shared);

    // A release while it loads: the callback still comes.
    OnDemand::Load<Song>(a).WhenDone(Note("released"));
    OnDemand::Release(a);
    Step();
    EXPECT_THAT(TakeNotes(), ElementsAre("released: nothing"));
}

}  // namespace
