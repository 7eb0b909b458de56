/*
 * Checks log files from opening to the last write: what happens to content of an earlier run, how
 * messages are laid out, and when gathered lines reach the disk. A log either writes at once or
 * collects lines until it is full, released, destroyed or the game quits. Failures of the disk are
 * provoked by putting a directory where a file should be; they must neither stop the caller nor
 * lose lines. A manual clock keeps the dates in the files constant.
 */
#include "core/logs/Log.h"

#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "engine/base/Error.h"
#include "engine/platform/Application.h"
#include "engine/time/Clock.h"

using namespace Vrumble;
using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;
namespace fs = std::filesystem;

namespace {

class LogTest : public testing::Test {
protected:
    LogTest() { Clock::SetCurrent(&clock); }
    // The clock is a member of the fixture, so it must be taken out of use before it is destroyed.
    ~LogTest() override { Clock::SetCurrent(nullptr); }

    // A missing file gives a text that no check expects, so the failure message shows what was
    // wrong.
    std::string Read(const std::string& name) { return Files::Read(folder / "logs" / name).value_or("(no file)"); }
    void Write(const std::string& name, std::string_view content) { Files::Write(folder / "logs" / name, content); }

    ManualClock clock;
    TemporaryDataFolder folder;
};

}  // namespace

TEST_F(LogTest, OldContentIsContinuedUpToTheLimitAndMovedAsideAboveIt) {
    Write("prev/ancient.log", "from the run before the last");
    // With a limit of 10, ten characters are still continued and eleven are moved to prev.
    Write("short.log", std::string(10, 's'));
    Write("long.log", std::string(11, 'l'));
    Write("empty.log", "");

    Log shortLog("short", 10), longLog("long", 10), emptyLog("empty");

    const std::string opening = (folder / "logs").string();
    const std::string date = "2026-06-01 12:00:00\n----------\n";
    const std::string continued = "\n\n----\nNew log\nFull path:\n" + opening;
    EXPECT_THAT(Read("short.log"), StartsWith(std::string(10, 's') + continued + "/short.log\n" + date));
    EXPECT_THAT(Read("long.log"), StartsWith(opening + "/long.log\n" + date));
    // An existing file is continued even if it is empty, so it gets the "New log" heading too.
    EXPECT_THAT(Read("empty.log"), StartsWith(continued));
    EXPECT_EQ(Read("prev/long.log"), std::string(11, 'l'));
    // The prev folder keeps only what this run moved aside; older content is removed.
    EXPECT_FALSE(fs::exists(folder / "logs/prev/ancient.log"));
}

TEST_F(LogTest, ALogThatCannotBeMovedAsideGoesOnInItsOldFile) {
    Log::Init();
    Write("stuck.log", "old\n");
    // Writing a file below it makes prev/stuck.log a directory that is not empty, so the old log
    // cannot be moved there.
    Write("prev/stuck.log/in the way", "");

    Log log("stuck");

    EXPECT_THAT(Read("stuck.log"), StartsWith("old\n" + (folder / "logs/stuck.log").string()));
    EXPECT_THAT(Files::Read(folder / "failed.log").value_or(""), StartsWith("error with move file from"));

    // Now the report of the failure cannot be written either, and opening the log must still not
    // throw.
    fs::remove(folder / "failed.log");
    fs::create_directory(folder / "failed.log");
    EXPECT_NO_THROW(Log("stuck")) << "where nothing can be written, the game goes on";
}

TEST_F(LogTest, MessagesAreNumberedAndNotedInTheMainLog) {
    Log log("rewards", Log::Options::Create_8KB("the title"));
    log.SetWriteInstantly(true);
    EXPECT_THAT(Read("rewards.log"), HasSubstr("\nthe title\n----------\n"));

    log.AddLines(LogType::Warning, {"first", "second"});
    // An empty list leaves no trace: the next message gets number 1.
    log.AddLines(std::vector<std::string>());
    log.AddText("third");
    std::queue<std::string> queue({"plain", "lines"});
    // Lines from a queue are written without number and date, and the queue is emptied. The main
    // log has no entry for them either, as its release follows directly after number 2.
    log.AddLines(queue);

    EXPECT_THAT(Read("rewards.log"), EndsWith("0: [2026-06-01 12:00:00] first\nsecond\n----------\n"
                                              "1: [2026-06-01 12:00:00] third\n----------\n"
                                              "plain\nlines\n----------\n"));
    EXPECT_TRUE(queue.empty());
    // The main log gathers its lines, so it has to be released before it can be read.
    Log::ReleaseStatics();
    EXPECT_THAT(Read("main.log"), HasSubstr("\n1:  (Warning) added to rewards.log\n----------\n"
                                            "2:  (Log) added to rewards.log\n----------\n"
                                            "inner: released "));
}

TEST_F(LogTest, AGatheringLogWritesWhenFullWhenReleasedAndAtItsEnd) {
    {
        Log log("missions");
        log.SetWriteInstantly(false);
        log.AddText("waits");
        EXPECT_THAT(Read("missions.log"), Not(HasSubstr("waits")));
        Log::ReleaseStatics();
        // Two lines are released for one message because the separator counts as a line of its
        // own.
        EXPECT_THAT(Read("missions.log"),
                    EndsWith("waits\n----------\ninner: released 2 lines from string package (source subscription)\n"));

        std::queue<std::string> lines({std::string(32766, 'x')});
        log.AddLines(lines);  // the line after the batch makes it too much
        EXPECT_THAT(Read("missions.log"),
                    EndsWith("x\n----------\ninner: released 2 lines from string package (source fullfilled)\n"));

        log.AddText("last words");
    }
    // The block above has ended, so the destructor has written what was left.
    EXPECT_THAT(Read("missions.log"), HasSubstr("last words\n----------\ninner: released 2 lines from string package "
                                                "(source destructor)\n"));
}

TEST_F(LogTest, NothingIsLostWhenTheGameQuits) {
    Log log("missions");
    log.SetWriteInstantly(false);
    log.AddText("before");
    // Adds text when quitting has already begun, so a log that wrote its lines only once at the
    // start of quitting could lose it.
    Application::Quitting().Subscribe([&] { log.AddText("while quitting"); }).KeepForever();
    Application::Quitting().Raise();
    EXPECT_THAT(Read("missions.log"), AllOf(HasSubstr("before\n"), HasSubstr("while quitting\n")));
}

TEST_F(LogTest, LinesThatTheDiskRefusesAreKeptForTheNextWrite) {
    Log broken("broken"), healthy("healthy");
    broken.SetWriteInstantly(false);
    healthy.SetWriteInstantly(false);
    broken.AddText("kept");
    healthy.AddText("written");
    // With a directory in its place the file cannot be opened, so the write fails without any need
    // for a full disk.
    fs::remove(folder / "logs/broken.log");
    fs::create_directory(folder / "logs/broken.log");

    broken.ReleaseAllInfo("test");  // the game goes on
    Log::ReleaseStatics();
    EXPECT_THAT(Read("healthy.log"), HasSubstr("written")) << "one log's failure must not reach the others";

    fs::remove(folder / "logs/broken.log");
    // The refused lines stayed in memory, so the same call succeeds once the way is clear.
    broken.ReleaseAllInfo("test");
    EXPECT_THAT(Read("broken.log"), HasSubstr("kept\n"));
}

TEST_F(LogTest, FoldersAreReported) {
    Files::Write(folder / "Configs/a/b.json", "");
    Files::Write(folder / "Configs/c.json", "");
    Log::ReportAboutAllFilesAtPath(folder / "Configs", "a");
    Log::ReportAboutAllFilesAtPath(folder / "missing", "a");
    const std::string configs = (folder / "Configs").string(), missing = (folder / "missing").string();
    // The upper listing names the folder a but not c.json beside it, and the lower one goes into
    // a. A missing directory is reported as text, not thrown.
    EXPECT_THAT(Read("io.log"),
                AllOf(HasSubstr("all files in path " + configs + ":\n/a\n---\nfiles in " + configs + "/a:\n/b.json\n"),
                      HasSubstr("directory " + missing + "/a doesn't exists!\n")));
}

TEST_F(LogTest, TheConsoleIsLoggedAndEveryFailureOnce) {
    Log::Init();
    Log::Console("hello");
    Log::Console("for the editor", true);
    Log::Warning("careful");
    // Two separate exceptions with the same text; only the first is written, so a failure repeated
    // every frame would not fill the log.
    for (int i = 0; i < 2; ++i) Log::Shout(std::make_exception_ptr(std::runtime_error("broken")));
    Log::ReleaseStatics();

    const std::string log = Read("engine.log");
    EXPECT_THAT(log, HasSubstr("logtype: Log -- output:\nhello\n----------\n"));
    EXPECT_THAT(log, HasSubstr("logtype: Warning -- output:\ncareful\nstackTrace:\n"));
    // The second argument of Console keeps a message out of the file.
    EXPECT_THAT(log, Not(HasSubstr("for the editor")));
    const std::size_t failure = log.find("broken");
    ASSERT_NE(failure, std::string::npos);
    EXPECT_EQ(log.find("broken", failure + 1), std::string::npos);
}

TEST_F(LogTest, AFullDiskNeitherStopsTheConsoleNorLoops) {
    Log::Init();
    fs::remove(folder / "logs/engine.log");
    fs::create_directory(folder / "logs/engine.log");
    // Long enough to force a write while the file is blocked. The failure must not be logged into
    // the same log, which would fail again without end.
    Log::Console(std::string(40000, 'x'));
    Log::Console("still here");
    fs::remove(folder / "logs/engine.log");
    Log::ReleaseStatics();
    EXPECT_THAT(Read("engine.log"), HasSubstr("still here"));
}
