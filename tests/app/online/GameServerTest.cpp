/*
 * Runs the game's online code against a real server process instead of prepared answers. Requests
 * go through Networker with their arguments signed, and the tests look at both the parsed answers
 * and the server's folder, where they also place bundles or damage files. Bundles travel a longer
 * way: the game exports them, a test moves them into the server's configs folder, and RemoteConfig
 * fetches them back. Uploaded logs go in the other direction and are opened in the server's logs
 * folder.
 */
#include <httplib.h>
#include <csignal>
#include <map>
#include <regex>

#include "OnlineTest.h"
#include "ServerProcess.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/AbWrappers.h"
#include "app/online/Networker.h"
#include "app/online/RemoteConfig.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "core/logs/LogUpload.h"
#include "core/storage/Serializers.h"
#include "core/storage/Zip.h"
#include "core/web/Encrypter.h"
#include "devtools/console/DeveloperWindow.h"
#include "engine/assets/Assets.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/scene/Scenes.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "ui/framework/texts/TextGUI.h"

using namespace Vrumble;
using testing::HasSubstr;

namespace {

/// The game and its server as they are played.
class GameServerTest : public OnlineTest {
protected:
    // Signs every argument it is given, as the list of unsigned ones is empty. Finish runs until
    // the request is over, so the callback has filled in the local answer before it is returned.
    // Without a callback the answer stays as it was constructed.
    template <class T>
    ResponseInfo<T> Ask(const std::string& path, const UrlArguments& signedArguments) {
        ResponseInfo<T> answer;
        Finish(Networker::Get<T>(Networker::CombineHashedURL(Networker::ActualURL() + path, signedArguments, {}),
                                 [&](const ResponseInfo<T>& info) { answer = info; }));
        return answer;
    }

    ServerProcess server;
};

// The field names are the keys of the JSON. The bundle tests borrow this record as a simple
// settings file with one number.
struct ScoreAnswer {
    REFLECT_RECORD(ScoreAnswer, FIELDS(total_score, world_rank))
    std::int32_t total_score = 0;
    std::int32_t world_rank = 0;
};

// A row of the league's table. Here is_player is a number, while the leaderboard's rows read it as
// a bool.
struct Contestant {
    REFLECT_RECORD(Contestant, FIELDS(is_player, user_name, score))
    std::int32_t is_player = 0;
    std::string user_name;
    std::int32_t score = 0;
};

struct Leaderboard {
    REFLECT_RECORD(Leaderboard, FIELDS(users))
    struct User {
        REFLECT_RECORD(User, FIELDS(place, user_name, score, is_player))
        std::int32_t place = 0;
        std::string user_name;
        std::uint64_t score = 0;
        bool is_player = false;
    };
    std::vector<User> users;
};

struct LeagueInfo {
    REFLECT_RECORD(LeagueInfo, FIELDS(league_id))
    std::int32_t league_id = 0;
};

TEST_F(GameServerTest, RidesAddUpInTheLeaderboardAndInTheLeague) {
    // Letters outside ASCII, a space and an ampersand show whether the name survives the address,
    // where a bare ampersand would end the argument.
    Profile::SetName("Аня & Co");
    const std::string me = Profile::DeviceId();
    // Gives the id of the league that the server puts the user in. A refusal has no response, so
    // value() throws and ends the test.
    const auto join = [&](const std::string& user) {
        return Ask<LeagueInfo>("getleagueid",
                               {{"user_id", user}, {"level", "1"}, {"endtime", "9"}, {"app_version", "1"}})
            .response.value()
            .league_id;
    };
    const std::int32_t league = join(me);
    // The level, end time and version are the same, so both users have to land in one league.
    EXPECT_EQ(join("somebody"), league);
    // From here on the game knows its league, so the scores sent below count there as well as in
    // the leaderboard.
    PlayerRecord::Current().activeLeague = [=] { return league; };

    std::optional<ScoreAnswer> standing;
    // 300 + 6 + 6 = 312. The equal uploads are both new, so the server must not take the second
    // for a repetition, even with the same time.
    for (const std::int64_t points : {300, 6, 6})  // an advert doubles a ride's points within the same second
        Finish(Networker::SendScore<ScoreAnswer>(
            points, [&](const ResponseInfo<ScoreAnswer>& info) { standing = info.response; }, 2));
    ASSERT_TRUE(standing);
    EXPECT_EQ(standing->total_score, 312);
    EXPECT_EQ(standing->world_rank, 1);

    // Asked in the name of the other user, who has sent no score but is listed second. The mark
    // is_player follows whoever asks.
    const auto board = Ask<Leaderboard>("leaderboard", {{"user_id", "somebody"}}).response.value();
    ASSERT_EQ(board.users.size(), 2u);
    EXPECT_EQ(board.users[0].user_name, "Аня & Co");
    EXPECT_EQ(board.users[0].score, 312u);
    EXPECT_FALSE(board.users[0].is_player);
    EXPECT_EQ(board.users[1].place, 2);
    EXPECT_TRUE(board.users[1].is_player);

    const UrlArguments place = {{"user_id", me}, {"league_id", std::to_string(league)}};
    const auto table = Ask<std::vector<Contestant>>("leagueleaderboard", place).response.value();
    ASSERT_EQ(table.size(), 2u);
    EXPECT_EQ(table[0].score, 312);
    EXPECT_GT(table[0].is_player, 0);

    EXPECT_TRUE(Ask<std::string>("leagueskip", place).response);
    // After leaving, the same question fails with an exception instead of giving an empty table.
    const auto gone = Ask<std::vector<Contestant>>("leagueleaderboard", place);
    EXPECT_TRUE(gone.IsError() && gone.IsException()) << gone.originResponse;
}

TEST_F(GameServerTest, RefusesWhatIsNotSignedWithItsSalt) {
    const std::string url =
        Networker::CombineHashedURL(Networker::ActualURL() + "leaderboard", {{"user_id", "me"}}, {});
    const auto answer = Finish(Networker::BaseGetRequest(url + "&user_id=you"));
    EXPECT_EQ(answer->ResponseCode(), 200);  // the first value counts, and it is signed
    // Changes the signed value itself, so the hash no longer fits. Above, the address was only
    // extended behind it.
    std::string forged = url;
    forged.replace(forged.find("=me"), 3, "=you");
    EXPECT_EQ(Finish(Networker::BaseGetRequest(forged))->ResponseCode(), 403);
}

TEST_F(GameServerTest, RefusesScoresThatCantBeAndCountsARepetitionOnce) {
    // The rows build on each other. The second repeats the first with the same datetime and build
    // -1, so the total stays at 5. 9223372036854775808 is one more than a signed 64-bit number can
    // hold.
    const struct {
        const char *score, *build;
        int code;
    } cases[] = {{"5", "2", 200},
                 {"5", "-1", 200},  // sent again for want of an answer
                 {"-5", "2", 400},
                 {"9223372036854775808", "2", 400},
                 {"", "2", 400}};
    for (const auto& [score, build, code] : cases) {
        // The last list is sent along without being covered by the signature.
        const std::string url = Networker::CombineHashedURL(Networker::ActualURL() + "sendscore",
                                                            {{"user_id", "me"},
                                                             {"score", score},
                                                             {"user_name", "Me"},
                                                             {"datetime", "1"},
                                                             {"app_version", "1"},
                                                             {"app_build", build}},
                                                            {{"crashes", "1"}, {"platform", "test"}});
        const auto answer = Finish(Networker::BaseGetRequest(url));
        EXPECT_EQ(answer->ResponseCode(), code) << score;
        EXPECT_THAT(answer->Body(), HasSubstr(code == 200 ? "\"total_score\":5" : "\"status\":\"error\""));
    }
}

TEST_F(GameServerTest, BeginsAnewBesideADamagedScoreBook) {
    // Stopped first, so that it neither holds the files open nor writes to them while they are
    // replaced.
    server.Kill();
    // SQLite keeps recent changes in this file beside the database. Without it the damaged book is
    // all that the server finds.
    std::filesystem::remove(server.Folder() / "scores.db-wal");
    Files::Write(server.Folder() / "scores.db", std::string(5000, 'x'));
    server.Start();
    EXPECT_TRUE(Ask<Leaderboard>("leaderboard", {{"user_id", "me"}}).IsSuccess());
    // The old content is kept byte for byte under another name, while the new book already
    // answers.
    EXPECT_EQ(Files::Read(server.Folder() / "scores.db.~damaged"), std::string(5000, 'x'));
}

TEST_F(GameServerTest, KeepsEachUploadThatIsNotTooLarge) {
    // The hash covers the version, the name and the key, so "1me" has to match the values in the
    // path below.
    const std::string hash = Encrypter::ComputeMD5("1me" + PrivateSettings::Get("LogUploadKey").Reveal());
    const std::string path = "/game/quellan_logs/log.php?name=me&version=1&amplitude_id=me&hash=" + hash;
    httplib::Client client("127.0.0.1", server.Port());
    // Sends 1 MiB at a time without announcing a length. For one megabyte the first call writes at
    // 0, and the second finds 1048576 bytes sent and finishes.
    const auto sendInChunks = [&](std::size_t megabytes) {
        const std::string chunk(1 << 20, 'x');
        const auto answer = client.Put(
            path,
            [&](std::size_t sent, httplib::DataSink& sink) {
                if (sent < megabytes << 20) return sink.write(chunk.data(), chunk.size());
                sink.done();
                return true;
            },
            "application/octet-stream");
        return answer && answer->status == 200;
    };
    std::signal(SIGPIPE, SIG_IGN);  // the server may hang up on the large one
    EXPECT_TRUE(sendInChunks(1));
    // The same address as before, yet it has to become a second file and not replace the first.
    EXPECT_TRUE(sendInChunks(1));
    EXPECT_FALSE(sendInChunks(65));

    // What counts is the size after unpacking, which no header announces.
    client.set_compress(true);
    // Equal letters pack so well that 65 MiB travel as a small body, so a limit on the received
    // bytes alone would let them in.
    const auto sendPacked = [&](std::size_t megabytes) {
        const auto answer = client.Put(path, std::string(megabytes << 20, 'x'), "text/plain");
        return answer && answer->status == 200;
    };
    EXPECT_FALSE(sendPacked(65));
    EXPECT_TRUE(sendPacked(1));
    // Two sent in chunks and one packed. The refused uploads leave nothing behind, not even a
    // part.
    EXPECT_EQ(std::ranges::distance(std::filesystem::directory_iterator(server.Folder() / "logs")), 3);
}

TEST_F(GameServerTest, GivesTheGroupsThatTheGameNeeds) {
    // Has to finish first, because the wrappers below answer from the groups fetched here.
    Finish(ABSeparator::ObservableInitialize());
    EXPECT_TRUE(ABSeparator::IsInitialized());
    EXPECT_EQ(ABSeparator::GetGroup("ab_008_custom_missions"), AbGroup(1, true));
    EXPECT_TRUE(AbWrappers::story_mode::IsAllowed());
    EXPECT_TRUE(AbWrappers::tutorial::UseNewTutorial());
    EXPECT_EQ(AbWrappers::fuel_vs_interstitial::GetInterstitialMode(), InterstitialMode::Usual);
}

TEST_F(GameServerTest, SendsAnExportedBundleOnce) {
    const auto exported = RemoteConfig::PackToBundle({{"enemies/early", R"({"total_score": 7})"}}, 1);
    std::filesystem::path previous;
    // Finds the bundle just exported and stores its path in previous. Branch 0 has none, so the
    // search goes by branch.
    EXPECT_TRUE(RemoteConfig::HasPrevConfig(1, previous));
    EXPECT_EQ(previous, exported);
    EXPECT_FALSE(RemoteConfig::HasPrevConfig(0, previous));
    std::filesystem::create_directories(server.Folder() / "configs");
    const std::filesystem::path served = server.Folder() / "configs" / exported.filename();
    std::filesystem::rename(exported, served);

    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 1u);
    ScoreAnswer settings;
    // The bundle was packed as enemies/early, so upper and lower case make no difference when
    // looking it up.
    EXPECT_TRUE(RemoteConfig::TryGetFromBundle("Enemies/EARLY", settings));
    EXPECT_EQ(settings.total_score, 7);
    EXPECT_FALSE(RemoteConfig::TryGetFromBundle("enemies/late", settings));

    // Removes the game's copy but not its note of the last update. The server therefore sends
    // nothing, and no entries are left to count.
    std::filesystem::remove(Files::DataFolder() / "RemoteConfig/config.bundle");
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 0u) << "nothing is newer than the last one";
    std::filesystem::last_write_time(served, std::filesystem::last_write_time(served) + std::chrono::minutes(1));
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 1u) << "somebody has changed it";

    // Makes the file look older than the last update. Renaming it doesn't change that time, so the
    // server has to notice the return by something else.
    std::filesystem::last_write_time(served, std::filesystem::last_write_time(served) - std::chrono::hours(1));
    std::this_thread::sleep_for(std::chrono::milliseconds(1100));  // times are compared by the second
    std::filesystem::rename(served, exported);
    std::filesystem::rename(exported, served);
    EXPECT_EQ(Finish(RemoteConfig::ObservableInitialize()).Count(), 1u) << "it was moved back";
}

TEST_F(GameServerTest, SendsTheYoungestOfBundlesThatWereCopiedTogether) {
    // One time for all nine files, so that the time can't decide and the number at the end of the
    // name has to.
    const auto copied = std::filesystem::file_time_type::clock::now();
    const std::filesystem::path configs = server.Folder() / "configs";
    // A folder lists its files in no order, so several tell more than two.
    for (int exported = 1; exported <= 9; ++exported) {
        const std::string number = std::to_string(exported);
        const std::filesystem::path file = configs / ("config_bundle_branch1_" + number);
        Files::Write(file, Zip::Pack({{"number.json", "{\"total_score\": " + number + "}"}}));
        std::filesystem::last_write_time(file, copied);
    }
    Finish(RemoteConfig::ObservableInitialize());
    ScoreAnswer settings;
    EXPECT_TRUE(RemoteConfig::TryGetFromBundle("number", settings));
    EXPECT_EQ(settings.total_score, 9);
}

TEST_F(GameServerTest, PoliceAndWeaponsFollowWhatDevelopersExport) {
    RemoteConfig::SetCurrentBranch(1);  // as any start leaves it
    auto* window = Instantiate(*Assets::Load<DeveloperWindow>("Prefabs/UI/DeveloperWindow"));
    window->ExportSettings();
    // The window shows where it wrote the bundle, and the label's text is used as the path.
    const std::filesystem::path exported = window->GetTransform().Find("Page/Exported file")->Get<TextGUI>()->GetText();
    std::vector<Zip::Entry> entries = Zip::Unpack(Files::Read(exported).value_or(""));
    // Replaces the number behind a key wherever it occurs in that entry, so "damage": 12.5 becomes
    // "damage": 77. The pattern takes digits and dots, not a minus sign. A missing entry fails the
    // test but ends just this lambda.
    const auto change = [&](const std::string& name, const std::string& number, const std::string& value) {
        const auto entry = std::ranges::find(entries, name, &Zip::Entry::name);
        ASSERT_NE(entry, entries.end()) << name;
        entry->content =
            std::regex_replace(entry->content, std::regex('"' + number + "\": [0-9.]+"), '"' + number + "\": " + value);
    };
    change("weapons/Minigun.json", "damage", "77");
    change("enemies/suite_numbers.json", "earlyGameMaxMission", "0");
    Files::Write(server.Folder() / "configs" / exported.filename(), Zip::Pack(entries));

    // Checked before the changed bundle is fetched, so that the opposite result at the end must
    // come from the server's settings.
    ASSERT_TRUE(EnemyTypeSettingsSuite::Current().IsEarlyGame());
    // Loading the first scene starts the game anew, and on the way it fetches the bundle for the
    // branch set above.
    Scenes::Load(0);
    const auto* minigun = Assets::Load<WeaponSystem::WeaponAsset>("Weapons/Minigun");
    // The weapon's new damage shows that the bundle has arrived, so the police settings can be
    // checked right after it.
    RunUntil([&] { return minigun->Data().damage == 77; });
    EXPECT_FALSE(EnemyTypeSettingsSuite::Current().IsEarlyGame());
}

TEST_F(GameServerTest, KeepsTheLogsThatPlayersSend) {
    // Empty until the upload has ended, which keeps a failure apart from an answer that is still
    // awaited.
    std::optional<bool> arrived;
    LogUpload::CreateAndUploadZip("It crashes", "", [&](bool success) { arrived = success; });
    RunUntil([&] { return arrived.has_value(); });
    EXPECT_EQ(arrived, true);
    const std::filesystem::directory_iterator logs(server.Folder() / "logs");
    // An iterator at its end must not be dereferenced, so an empty folder has to stop the test
    // here.
    ASSERT_NE(logs, std::filesystem::directory_iterator());
    std::map<std::string, std::string> files;
    // With a map, a file missing from the archive reads as empty text, and the check below fails
    // with a clear message.
    for (const auto& entry : Zip::Unpack(Files::Read(logs->path()).value())) files[entry.name] = entry.content;
    EXPECT_THAT(files["info.log"], HasSubstr("It crashes"));
}

}  // namespace
