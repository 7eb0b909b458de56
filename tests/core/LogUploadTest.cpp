/*
 * Checks the archive of logs that a player can send: what goes into it, what stays out, and what
 * is reported when sending fails. Archives are read back with Zip::Unpack, so packing and
 * unpacking are tested together, and damaged archives must be refused.
 */
#include "core/logs/LogUpload.h"

#include <gmock/gmock.h>

#include <map>

#include "core/logs/Log.h"
#include "core/storage/Zip.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/time/Frame.h"

using namespace Vrumble;
using testing::Contains;
using testing::HasSubstr;
using testing::Key;
using testing::Not;
using testing::Pair;

namespace {

std::map<std::string, std::string> Unpacked(const std::filesystem::path& archive) {
    std::map<std::string, std::string> files;
    // A missing archive makes value() throw, which fails the test at once.
    for (const Zip::Entry& entry : Zip::Unpack(Files::Read(archive).value())) files[entry.name] = entry.content;
    return files;
}

TEST(LogUpload, PacksAllLogsWithWhatThePlayerSays) {
    Log gathering("gathering");
    gathering.SetWriteInstantly(false);
    // Stays in memory, so it can be in the archive only if CreateZip has the logs written first.
    gathering.AddText("not written yet");
    Files::Write(Files::DataFolder() / "logs/prev/old.log", "from last time");
    const auto files = Unpacked(LogUpload::CreateZip("It crashes", "me@home", Files::DataFolder() / "logs"));
    EXPECT_THAT(files, Contains(Pair("prev/old.log", "from last time")));
    EXPECT_THAT(files.at("gathering.log"), HasSubstr("not written yet"));
    EXPECT_THAT(files.at("info.log"), testing::EndsWith("\n--------\n\nMessage:\nIt crashes\n\nE-mail: me@home"));
}

TEST(LogUpload, NeverPacksItsOwnArchive) {
    Files::Write(Files::DataFolder() / "Profile.json", "{}");
    Files::Write(Files::DataFolder() / "Profile.json.~new", "half of a f");
    // The first archive is made only so that the second call finds it in the folder it packs.
    LogUpload::CreateZip("", "", Files::DataFolder());
    const auto files = Unpacked(LogUpload::CreateZip("", "", Files::DataFolder()));
    EXPECT_THAT(files, Contains(testing::Key("Profile.json")));
    EXPECT_THAT(files, Not(Contains(testing::Key("Profile.json.~new"))));
    EXPECT_THAT(files, Not(Contains(testing::Key(HasSubstr("logs.zip")))));
}

TEST(LogUpload, TellsOfAFailureAndKeepsTheSignatureToItself) {
    // The address is a port on this machine where no server is expected, so the upload fails
    // quickly.
    Files::Write(Files::SettingsFolder() / "private-settings.txt", "LogServerAddress = http://127.0.0.1:1\n");
    std::string console;
    const Disposable listening = Console::Written().Subscribe([&](const auto& message) { console += message.text; });
    std::optional<bool> arrived;
    LogUpload::CreateAndUploadZip("", "", [&](bool success) { arrived = success; });
    // The answer comes in a later frame; the limit of 1000 keeps a lost callback from hanging the
    // test.
    for (int frame = 0; frame < 1000 && !arrived; ++frame) Frame::Run(0.01);
    EXPECT_EQ(arrived, false);
    EXPECT_THAT(console, HasSubstr("/game/quellan_logs/log.php?name="));
    // The address is printed for diagnosis, but with its hash masked.
    EXPECT_THAT(console, HasSubstr("hash=***"));
    listening.Dispose();
}

TEST(Zip, RefusesWhatIsDamaged) {
    const std::string archive = Zip::Pack({{"a.json", std::string(5000, 'a')}, {"b.json", "b"}});
    ASSERT_EQ(Zip::Unpack(archive).size(), 2u);
    // Three kinds of damage: a login page in place of an archive, a download cut in half, and four
    // bytes overwritten from offset 40 on.
    for (const std::string& damaged : {std::string("<html>Please log in</html>"), archive.substr(0, archive.size() / 2),
                                       std::string(archive).replace(40, 4, "????")}) {
        SCOPED_TRACE(damaged.size());
        EXPECT_THROW(Zip::Unpack(damaged), DataError);
    }
}

}  // namespace
