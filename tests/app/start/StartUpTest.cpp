/*
 * Starts the game by loading scene 0 against a fake server and checks where the start leads, which
 * services it calls and what it stores. The fixture writes the settings first, since the start
 * already needs them. RunUntilOpen waits for the scene that should follow, and CountCalls searches
 * the record of service calls on disk. Several tests turn on whether ABSeparator is initialised
 * yet, so the place of that wait among their steps matters.
 */
#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>

#include "OnDisk.h"
#include "app/abtests/ABSeparator.h"
#include "app/loading/LoadingService.h"
#include "app/online/FakeServer.h"
#include "app/online/NetworkDebt.h"
#include "app/online/OnlineTest.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "app/start/GlobalInitializer.h"
#include "app/start/loading/TipsWindow.h"
#include "core/logs/Log.h"
#include "core/storage/SaveLoader.h"
#include "economy/display/RewardShower.h"
#include "economy/wallet/Wealth.h"
#include "engine/audio/AudioMixer.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/ui/Text.h"
#include "scoring/rating/RatingInitializer.h"
#include "ui/framework/windows/DialogWindow.h"

using namespace Vrumble;

namespace {

/// The real game from its start, with a server that has nothing to say.
class StartUpTest : public OnlineTest {
protected:
    StartUpTest() {
        PointSettingsTo(server.Port());
        server.SetAnswer(R"({"status":"success","response":[]})");
    }

    static void RunUntilOpen(const std::string& scene) {
        // The scene must also be the only one open, so the one before it has to be gone.
        RunUntil([&] { return Scenes::Open().size() == 1 && Scenes::Active()->Name() == scene; });
    }
    // Counts matching lines, not matches: a line that holds the text twice adds 1. Without a
    // record file the result is 0.
    static int CountCalls(const std::string& text) {
        int count = 0;
        for (const std::string& line : Split(Files::Read(Services::CallRecord::File()).value_or(""), "\n"))
            count += line.find(text) != line.npos;
        return count;
    }

    FakeServer server;
};

/// New players begin with a ride.
TEST_F(StartUpTest, HappensOnceHoweverOftenTheLoadingSceneOpens) {
    Scenes::Load(0);
    RunUntilOpen("Survival Release");
    LoadingService::Load("1_Menu", true);
    RunUntilOpen("1_Menu");
    for (const char* call :
         {"AppEvents.Start", "Analytics.Start", "CrashReports.Start", "Adverts.Start",
          R"(Analytics.SendEvent","name":"SESSION_LAUNCH")", R"(Analytics.SendEvent","name":"SESSION_FIRST")"})
        EXPECT_EQ(CountCalls(call), 1) << call;
    EXPECT_TRUE(GlobalInitializer::GetRatingInitializer());
}

TEST_F(StartUpTest, LeadsToTheMenuOnceNothingIsLeftToLearn) {
    // A new profile would end in "Survival Release", as in the test above.
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
    Scenes::Load(0);
    RunUntilOpen("1_Menu");
}

TEST_F(StartUpTest, TellsWhenThePlayerTurnsAwayOnceTheGroupsAreKnown) {
    Scenes::Load(0);
    // Raised before the groups are known, this one must leave no record, not even later: the count
    // at the end is 1, not 2.
    Application::FocusChanged().Raise(false);
    EXPECT_EQ(CountCalls("SESSION_UNFOCUS"), 0);
    RunUntil(&ABSeparator::IsInitialized);
    Application::FocusChanged().Raise(false);
    // The text itself contains a bracket followed by a quote, after "none", which would end a raw
    // string without the x delimiter.
    EXPECT_EQ(CountCalls(R"x(Analytics.SendEvent","name":"SESSION_UNFOCUS","parameters":{"mode":"(none)","fuel":)x"),
              1);
}

TEST_F(StartUpTest, IsMuteWhileItsWindowIsMinimised) {
    Scenes::Load(0);
    for (const bool isAside : {true, false}) {
        Application::PauseChanged().Raise(isAside);
        EXPECT_EQ(AudioMixer::IsMuted(), isAside);
    }
}

TEST_F(StartUpTest, NeedsNoRoomOnTheDisk) {
    // The profile has to be saved before the limit drops, because nothing can be written to a file
    // after that.
    SaveLoader::SaveText("Profile.json", R"({"name": "Ann", "apiVersion": 6, "tutorialStep": 12})");
    NetworkDebt::Current().NoteFailedConnectAttempt();
    Log::Init();
    // A write beyond the limit raises this signal, which would end the process. When it is
    // ignored, the write just returns an error.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit;
    ::getrlimit(RLIMIT_FSIZE, &limit);
    // Only the soft limit becomes 0. The hard one stays as it was, so the process may raise the
    // soft one again afterwards.
    const rlimit full{0, limit.rlim_max};
    ::setrlimit(RLIMIT_FSIZE, &full);
    Scenes::Load(0);
    RunUntilOpen("1_Menu");
    // Read while writing is still impossible, but compared only once the limit is back.
    const std::string name = Profile::Name();
    ::setrlimit(RLIMIT_FSIZE, &limit);  // or nobody could read what follows
    EXPECT_EQ(name, "Ann");
    EXPECT_TRUE(ABSeparator::IsInitialized());
}

TEST_F(StartUpTest, KeepsWhatThePlayerOwnsWhenTheWindowCloses) {
    Scenes::Load(0);
    RunUntil(&ABSeparator::IsInitialized);
    Money::Put(WealthType::Money::Gold, 123);
    Application::Quitting().RaiseGuarded();
    // Compares with the current amount instead of 123, so gold from elsewhere in the start doesn't
    // matter.
    EXPECT_THAT(SaveLoader::LoadText(Wealth::kFileName),
                testing::HasSubstr(Format(R"("Money.Gold": {0})", Money::Get(WealthType::Money::Gold))));
}

TEST_F(StartUpTest, KeepsWhatThePlayerOwnsWhenTheWindowClosesBeforeTheGroupsAreKnown) {
    Scenes::Load(0);
    Money::Put(WealthType::Money::Gold, 123);
    ASSERT_FALSE(ABSeparator::IsInitialized());
    // Shows that the gold hasn't been saved yet, so the 123 found below can come only from
    // quitting.
    ASSERT_EQ(OnDisk(WealthType::Money::Gold), 0);
    Application::Quitting().RaiseGuarded();
    EXPECT_EQ(OnDisk(WealthType::Money::Gold), 123);
}

TEST_F(StartUpTest, PreparesAReviewAfterTheFirstReward) {
    Scenes::Load(0);
    EXPECT_EQ(CountCalls("Reviews.Request"), 0);
    RewardShower::RewardShown().Raise(nullptr);
    // A second reward must not ask again, so the count stays at 1.
    RewardShower::RewardShown().Raise(nullptr);
    EXPECT_EQ(CountCalls("Reviews.Request"), 1);
}

TEST_F(StartUpTest, TheBackKeyChecksTheConnectionAgain) {
    PointSettingsTo(1);  // nobody listens there
    Scenes::Load(0);
    // Fetched before it shows, so that the wait below has something to watch.
    auto* dialog = Scenes::FindFirst<DialogWindow>(true);
    RunUntil([&] { return dialog->IsShowing(); });
    // The server has to be reachable before the key is pressed, or the new check would fail like
    // the first.
    PointSettingsTo(server.Port());
    InputQueue::TapKey(Key::Escape);
    RunUntilOpen("Survival Release");
}

TEST_F(StartUpTest, TipsTurnInACircle) {
    Scenes::Load(0);
    auto* window = Scenes::FindFirst<Vrumble::UI::TipsWindow>(true);
    const auto shown = [&] { return window->GetInChildren<Text>()->GetText(); };
    const std::vector<Tips::Tip> tips = {{LocalizableString("a")}, {LocalizableString("b")}, {LocalizableString("c")}};
    window->Show(tips);
    const std::string first = shown();
    window->NextTip();
    EXPECT_NE(shown(), first);
    // With three tips, the third step forward returns to the first text, and so do three steps
    // back.
    window->NextTip();
    window->NextTip();
    EXPECT_EQ(shown(), first);
    window->PrevTip();
    window->PrevTip();
    window->PrevTip();
    EXPECT_EQ(shown(), first);

    // Hidden beforehand, so the check proves that showing an empty list doesn't open the window.
    ViewExtensions::Hide(window);
    window->Show({});
    EXPECT_FALSE(window->IsActive());
}

}  // namespace
