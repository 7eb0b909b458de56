/*
 * Checks what becomes of points and settings when answers are foreign, empty, too large or late. A
 * FakeServer gives a chosen answer, the game asks through Networker, RemoteConfig, NetworkDebt or
 * Score, and the tests compare the addresses asked for with what the game has kept. Requests move
 * on while frames run, so a test can change the debt between sending and answering.
 * RunUntilAnswered counts from the start of the log, while TakeQuestions starts anew with each
 * call.
 */
#include "FakeServer.h"
#include "OnlineTest.h"
#include "app/abtests/ABSeparator.h"
#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "app/online/RemoteConfig.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/Zip.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/time/Clock.h"
#include "scoring/sheets/Score.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

const std::string Success = R"({"status":"success","response":{"total_score":1}})";
// Comes with code 200 like a real answer, so the code alone can't tell whether the points arrived.
const std::string HotelPage = "<html>Welcome! Please log in." + std::string(200, ' ') + "</html>";

class BadConnectionTest : public OnlineTest {
protected:
    // The server is a member and already listens here, so its port is known.
    BadConnectionTest() { PointSettingsTo(server.Port()); }

    // The 2 is the build number, which the address shows as app_build. A status is noted when the
    // callback is called, so an empty list means that it wasn't.
    void SendScore(std::int64_t points) {
        Finish(Networker::SendScore<std::string>(
            points, [this](const auto& info) { statuses.push_back(info.status); }, 2));
    }

    /// Until the game has dealt with so many answers.
    static void RunUntilAnswered(int count) {
        // Counts over the whole log, so a second wait has to ask for the sum: after two answers,
        // the next one is number 3.
        RunUntil([count] {
            const std::string log = Files::Read(Files::DataFolder() / "logs/web.log").value_or("");
            return CountOf("request GET: done", log) >= count;
        });
    }
    static int CountOf(std::string_view part, std::string_view text) {
        int count = 0;
        // Moves on by one character after a hit, so overlapping ones count too: "aa" is found
        // twice in "aaa".
        for (std::size_t place = 0; (place = text.find(part, place)) != std::string_view::npos; ++place) ++count;
        return count;
    }

    // Cuts out the key and ten digits, the length of today's Unix time in seconds. A question
    // without the key makes substr throw.
    static std::string TimeOf(const std::string& question) {
        return question.substr(question.find("datetime="), std::string("datetime=1234567890").size());
    }

    FakeServer server;
    std::vector<std::string> statuses;  ///< that callbacks heard of
    // Bound while the fixture is being built, so a test that wants a stored debt has to write its
    // file even earlier.
    NetworkDebt& debt = NetworkDebt::Current();
};

TEST_F(BadConnectionTest, KeepsTheScoreThatNoServerTook) {
    // A readable refusal settles the matter and keeps nothing. A server's exception, a foreign
    // page or an empty body leaves it open, so the 5 points stay.
    const struct {
        std::string answer;
        int code;
        std::int64_t kept;
    } cases[] = {
        {Success, 200, 0},
        {R"({"status":"error"})", 200, 0},  // it was told, and said no
        {R"({"status":"error","errorType":"exception"})", 500, 5},
        {HotelPage, 200, 5},
        {"", 200, 5},
    };
    for (const auto& [answer, code, kept] : cases) {
        SCOPED_TRACE(answer.substr(0, 50));
        debt.SetScoreFailedToSend(0);
        statuses.clear();
        server.SetAnswer(answer, code);
        SendScore(5);
        EXPECT_EQ(debt.LastScoreFailedToSend(), kept);
        // The callback hears of an outcome exactly when nothing is kept.
        EXPECT_EQ(statuses.size(), kept ? 0u : 1u);
    }
}

TEST_F(BadConnectionTest, SendsAKeptScoreAgainUntilItIsTaken) {
    server.SetAnswer(HotelPage);
    SendScore(5);
    // The second call finds the first one's request still under way and sends nothing, which makes
    // two answers together with SendScore.
    debt.TryReleaseData();
    debt.TryReleaseData();  // one at a time
    RunUntilAnswered(2);
    EXPECT_EQ(debt.LastScoreFailedToSend(), 5);
    const std::vector<std::string> questions = server.TakeQuestions();
    ASSERT_THAT(questions, ElementsAre(HasSubstr("app_build=2&"),
                                       testing::AllOf(HasSubstr("score=5&"), HasSubstr("app_build=-1&"))));
    EXPECT_EQ(TimeOf(questions[1]), TimeOf(questions[0])) << "or a server that did take the first would count both";

    // A ride that fails meanwhile isn't taken for the one that has arrived.
    server.SetAnswer(Success);
    // Sends the 5. The 6 is put in its place before the answer comes, so success may clear the 5
    // but not the 6.
    debt.TryReleaseData();
    debt.SetScoreFailedToSend(6);
    RunUntilAnswered(3);
    EXPECT_EQ(debt.LastScoreFailedToSend(), 6);

    debt.TryReleaseData();
    RunUntilAnswered(4);
    EXPECT_EQ(debt.LastScoreFailedToSend(), 0);
    // Nothing is owed any more, so this sends nothing and the 7 follows directly after the 6.
    debt.TryReleaseData();
    SendScore(7);
    EXPECT_THAT(server.TakeQuestions(),
                ElementsAre(HasSubstr("score=5&"), HasSubstr("score=6&"), HasSubstr("score=7&")));
}

/// From before the game first reads it.
struct DamagedDebt {
    DamagedDebt() {
        Files::Write(Files::DataFolder() / "NetworkDebt.json",
                     R"({ "uploads": [{ "points": -5, "time": 100 }, { "points": 7, "time": 101 }] })");
    }
};
// Bases are built in the order they are listed, so the file exists before the fixture binds its
// debt.
class DamagedDebtTest : public DamagedDebt, public BadConnectionTest {};

TEST_F(DamagedDebtTest, SendsNoNegativePoints) {
    server.SetAnswer(Success);
    debt.TryReleaseData();
    // A single answer is awaited: the entry of -5 is dropped without a request, and the 7 beside
    // it still goes out.
    RunUntilAnswered(1);
    EXPECT_THAT(server.TakeQuestions(), ElementsAre(HasSubstr("score=7&")));
}

TEST_F(BadConnectionTest, WhatARideAddsWhileItsKeptPointsAreUnderWayIsAllThatStays) {
    server.SetAnswer(Success);
    debt.SetScoreFailedToSend(300);
    debt.TryReleaseData();
    // The book holds 300 + 40 while the 300 are away. Success takes off what was sent and leaves
    // 40.
    debt.AddScoreFailedToSend(40);
    RunUntilAnswered(1);
    EXPECT_EQ(debt.LastScoreFailedToSend(), 40);

    debt.TryReleaseData();
    // The same number as the one under way, so comparing amounts would wrongly clear it.
    debt.SetScoreFailedToSend(40);
    RunUntilAnswered(2);
    EXPECT_EQ(debt.LastScoreFailedToSend(), 40) << "another ride with as many points";
}

TEST_F(BadConnectionTest, ARequestCanBeFollowedFromItsStartOrAfterItsEnd) {
    server.SetAnswer("hello");
    const Http::Request request = Http::Get(Networker::ActualURL());
    EXPECT_EQ(Finish(Networker::SubscribeOnRequest(request))->Body(), "hello");
    Http::Request again;
    Networker::SubscribeOnRequest(request).Subscribe([&](const Http::Request& done) { again = done; }).KeepForever();
    // No frame runs after subscribing, so a finished request has to call back at once.
    EXPECT_EQ(again, request);
}

TEST_F(BadConnectionTest, AHotelsLoginPageChangesNothing) {
    const std::string bundle = Zip::Pack({{"a.json", "{}"}, {"b.json", "{}"}});
    server.SetAnswer(bundle);
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 2u);
    const std::string updated = CustomPrefs::GetString("remote_config_last_update1");
    EXPECT_NE(updated, "");

    // A value that no update would write, so it shows whether the time was touched. The foreign
    // page must leave it, while a real "nothing new" replaces it.
    CustomPrefs::SetString("remote_config_last_update1", "5");
    server.SetAnswer(HotelPage);
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 2u);
    EXPECT_EQ(CustomPrefs::GetString("remote_config_last_update1"), "5");
    server.SetAnswer("nothing new");
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 2u);
    EXPECT_NE(CustomPrefs::GetString("remote_config_last_update1"), "5");

    server.SetAnswer(HotelPage);
    Finish(ABSeparator::ObservableInitialize());
    // Start-up goes on without groups instead of waiting for a proper answer.
    EXPECT_TRUE(ABSeparator::IsInitialized());
    EXPECT_THAT(ABSeparator::GetAllGroups(), IsEmpty());
}

TEST_F(BadConnectionTest, TheLastGoodBundleStaysWhenAnAnswerPassesALimit) {
    server.SetAnswer(Zip::Pack({{"a.json", "{}"}, {"b.json", "{}"}}));
    ASSERT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 2u);
    // The bundles here hold one entry each, so a count of 2 proves that the old one is still in
    // use. The second packs 5 MiB of spaces into very little, so the size after unpacking has to
    // be checked as well.
    const std::pair<const char*, std::string> cases[] = {
        {"too long", Zip::Pack({{"a.json", "{}"}}) + std::string(Http::LargestAnswer, ' ')},
        {"unpacks to too much", Zip::Pack({{"a.json", std::string(5 << 20, ' ')}})},
        {"too many cars",
         Zip::Pack({{"enemies/normal.json", R"({"enemies": [{"maxCount": 5}], "preCreationValue": 1000000})"}})},
        {"too much for a wreck",
         Zip::Pack({{"enemies/normal.json", R"({"enemies": [{"maxCount": 5, "vrumbleReward": 4294967295}]})"}})},
    };
    for (const auto& [name, answer] : cases) {
        server.SetAnswer(answer);
        EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 2u) << name;
    }
}

TEST_F(BadConnectionTest, PointsOfARevivedRideAreSentOnceAlsoWhenUploadsFail) {
    using ScoreSystem::Score;
    server.SetAnswer(HotelPage);
    // The second upload asks for the 40 that are new and not for 340, while the debt grows from
    // 300 to 340 and so matches the ride's total.
    for (int uploads = 1; const int points : {300, 40}) {
        Score::GainVrumblePoints("test", points, true);
        Score::SendCurrentGameProgress();
        RunUntilAnswered(uploads++);
        EXPECT_EQ(debt.LastScoreFailedToSend(), Score::CurrentGame().VrumblePoints());
    }
    // Starts another ride, whose 7 points are sent without the 340 of the one before.
    Score::SetCurrentAsPrevious();
    Score::GainVrumblePoints("test", 7, true);
    Score::SendCurrentGameProgress();
    RunUntilAnswered(3);
    EXPECT_THAT(server.TakeQuestions(),
                testing::UnorderedElementsAre(HasSubstr("score=300&"), HasSubstr("score=40&"), HasSubstr("score=7&")));
}

TEST_F(BadConnectionTest, AsksForABranchAnewAfterAnotherOne) {
    server.SetAnswer("nothing new");
    // The time of the last update belongs to one branch. Repeating branch 1 sends it along, but
    // going to 2 and back to 1 begins at 1 each time.
    for (const int branch : {1, 1, 2, 1})
        Finish(RemoteConfig::ObservableInitialize(branch, RemoteConfig::GetLastUpdate(branch)));
    const auto questions = server.TakeQuestions();
    ASSERT_EQ(questions.size(), 4u);
    EXPECT_EQ(questions[0], "/getremoteconfig?branch=1&lastupdate=1&hash=1759e8db66275ac0e7f4485d49b161af");
    EXPECT_THAT(questions[1], testing::Not(HasSubstr("lastupdate=1&")));
    EXPECT_THAT(questions[2], HasSubstr("branch=2&lastupdate=1&"));
    EXPECT_THAT(questions[3], HasSubstr("branch=1&lastupdate=1&"));
}

TEST_F(BadConnectionTest, AnAbandonedRequestNeverCallsBack) {
    int calls = 0;
    const auto ask = [&] {
        return Networker::Get<std::string>(Networker::CreateActualURL("a", {}), [&](const auto&) { ++calls; });
    };
    ask().Subscribe().Dispose();
    // The second request runs to its end, which gives the abandoned one time to call back wrongly.
    // One call in all means that it didn't.
    Finish(ask());
    EXPECT_EQ(calls, 1);
}

TEST_F(BadConnectionTest, TheLogOfRequestsHasNeitherSignaturesNorLongAnswers) {
    // One character below the limit, so it is logged in full. With 1024 the log gets a note of the
    // size and no part of the text.
    server.SetAnswer(std::string(1023, 'a'));
    const std::string url = Networker::CombineHashedURL(Networker::ActualURL() + "short", {{"user_id", "me"}}, {});
    Finish(Networker::BaseGetRequest(url));
    server.SetAnswer(std::string(1024, 'b'));
    Finish(Networker::BaseGetRequest(url));
    const std::string log = Files::Read(Files::DataFolder() / "logs/web.log").value();
    EXPECT_THAT(log, HasSubstr("short?user_id=me&hash=***"));
    EXPECT_THAT(log, HasSubstr(std::string(1023, 'a')));
    EXPECT_THAT(log, HasSubstr("(response is too much size: 1024)"));
    EXPECT_THAT(log, testing::Not(HasSubstr("bbb")));
}

TEST_F(BadConnectionTest, ChecksReportFailuresOnceThereIsAConnection) {
    std::vector<bool> results;
    const auto note = [&](bool isOnline) { results.push_back(isOnline); };
    Http::SetHasNetwork(false);
    const auto flightMode = Networker::CheckInternetConnection(note);
    EXPECT_THAT(results, ElementsAre(false)) << "without a network there is nothing to wait for";
    Finish(flightMode);
    // The failure can't be reported without a network, so it is counted on the disk. The next
    // check that succeeds sends the count and sets it back to 0.
    EXPECT_THAT(Files::Read(Files::DataFolder() / "NetworkDebt.json").value(), HasSubstr("\"attempt_count\": 1"));

    Http::SetHasNetwork(true);
    Finish(Networker::CheckInternetConnection(note));
    EXPECT_THAT(results, ElementsAre(false, true));
    const std::string calls = Files::Read(Services::CallRecord::File()).value();
    EXPECT_THAT(calls, HasSubstr(R"("name":"SESSION_NETWORK","parameters":{"type":"trouble","attempt_count":1,)"));
    EXPECT_THAT(Files::Read(Files::DataFolder() / "NetworkDebt.json").value(), HasSubstr("\"attempt_count\": 0"));
}

TEST_F(BadConnectionTest, ChecksGiveUpAfterFourSeconds) {
    Files::Write(Files::SettingsFolder() / "private-settings.txt", "PingTargets = 127.0.0.1:1 127.0.0.1:2\n");
    // Left alive on purpose, because Clock keeps the address after the test has ended.
    static auto& clock = *new ManualClock();
    Clock::SetCurrent(&clock);
    std::optional<bool> result;
    Networker::CheckInternetConnection([&](bool isOnline) { result = isOnline; }).Subscribe().KeepForever();
    int frames = 0;
    // Moves the clock and the frame by the same tenth of a second, so four seconds take about 40
    // rounds. The limit of 100 ends the loop if no result comes.
    for (; !result && frames < 100; ++frames) {
        clock.Advance(0.1);
        Frame::Run(0.1);
    }
    EXPECT_EQ(result, false);
    EXPECT_NEAR(frames, 40, 2);
}

}  // namespace
