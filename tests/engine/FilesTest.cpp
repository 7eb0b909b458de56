/*
 * Checks that a saved file holds either its old or its new content, whatever happens to the
 * process that saves. Child processes write numbered contents while the parent kills them or reads
 * along, and a child that stops in the middle may leave at most one sibling file. Further tests
 * cover a size limit, missing and empty files, files set aside and the choice of the data folder.
 */
#include "engine/platform/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <random>
#include <thread>

#include "TemporaryFolder.h"
#include "engine/base/Error.h"

using namespace Engine;
namespace fs = std::filesystem;
using namespace std::chrono_literals;

namespace {

std::vector<std::string> NamesIn(const fs::path& folder) {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator(folder)) names.push_back(entry.path().filename().string());
    std::ranges::sort(names);
    return names;
}

/// Content that names its number, long enough for a kill to hit the middle of it. Lengths differ from one to the next.
std::string Numbered(int number) {
    // Number 8 gives "8", then 50,000 + 1 * 30,000 times 'i', then "end". Since a letter follows
    // the digits, atoi can read the number back.
    return std::to_string(number) + std::string(50'000 + number % 7 * 30'000, char('a' + number % 26)) + "end";
}

/// Kills processes that save in a loop. After each kill the file holds the last finished save or the one under way.
void SurviveKills(int kills) {
    const TemporaryFolder folder;
    const fs::path file = folder / "Profile.json";
    Files::Write(file, Numbered(0));
    using Progress = std::atomic<int>;
    // Parent and child must see the same counter. Ordinary memory is copied by fork, so the
    // child's progress would stay unseen.
    void* shared = ::mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    Progress& finished = *new (shared) Progress();

    // A fixed seed repeats the same delays, from 0 to 7999 microseconds, in each run.
    std::minstd_rand random(7);
    int last = 0;
    int hitSaves = 0;
    for (int kill = 0; kill < kills; ++kill) {
        // Set before the fork, because the parent waits below for the child to move it on.
        finished = last;
        const pid_t child = ::fork();
        ASSERT_GE(child, 0);
        if (child == 0) {
            for (int number = last + 1;; ++number) {
                Files::Write(file, Numbered(number));
                finished = number;
            }
        }
        while (finished == last) std::this_thread::yield();  // a new process may take long to its first save
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 8000));
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);

        // A missing file gives an empty text, which never equals a numbered content and so fails
        // the test.
        const std::string content = Files::Read(file).value_or("");
        last = std::atoi(content.c_str());
        ASSERT_TRUE(content == Numbered(last)) << "broken after kill " << kill;
        // The kill may fall between the end of Write and the store to finished. The file is then
        // one save ahead of the counter.
        ASSERT_TRUE(last == finished || last == finished + 1) << last << " after " << finished;
        const auto names = NamesIn(folder.path);
        ASSERT_LE(names.size(), 2u) << "siblings pile up";
        // A second name in the folder is the unfinished file of a save that the kill interrupted.
        hitSaves += names.size() == 2;
    }
    EXPECT_GT(hitSaves, 0) << "no kill came while a save was under way, so this run has shown nothing";
}

TEST(Files, AreWholeWhenASavingProcessIsKilled) {
    SurviveKills(100);
}

// The same test at length, under a suite name of its own so that a filter can choose or skip it.
TEST(LongFiles, AreWholeWhenASavingProcessIsKilled) {
    SurviveKills(20'000);
}

TEST(Files, AreWholeWhenTwoProcessesSave) {
    const TemporaryFolder folder;
    const fs::path file = folder / "Profile.json";
    Files::Write(file, Numbered(0));
    pid_t children[3];
    for (int first = 0; pid_t & child : children) {
        ++first;
        child = ::fork();
        if (child != 0) continue;
        // The three children start at 1, 2 and 3 and go up in steps of three, so no two write the
        // same number.
        for (int number = first; number < 150; number += 3) Files::Write(file, Numbered(number));
        ::_exit(0);
    }
    // Reads while the children save. value() throws if the file is missing even for a moment, so
    // replacing it must leave no gap.
    for (int i = 0; i < 1000; ++i) {
        const std::string content = Files::Read(file).value();
        ASSERT_TRUE(content == Numbered(std::atoi(content.c_str())));
    }
    for (const pid_t child : children) {
        int status = -1;
        ::waitpid(child, &status, 0);
        EXPECT_EQ(status, 0);
    }
    EXPECT_EQ(NamesIn(folder.path), std::vector<std::string>{"Profile.json"});
}

TEST(Files, KeepTheOldContentWhenTheDiskIsFull) {
    const TemporaryFolder folder;
    const fs::path file = folder / "Profile.json";
    Files::Write(file, "old");
    ::signal(SIGXFSZ, SIG_IGN);
    // A write beyond 1000 bytes now fails as on a full disk. By default SIGXFSZ would end the
    // process, so it is ignored first. The hard limit is lowered too, and without privileges it
    // can't be raised again in this process.
    const rlimit limit{1000, 1000};
    ASSERT_EQ(::setrlimit(RLIMIT_FSIZE, &limit), 0);
    EXPECT_THROW(Files::Write(file, std::string(5000, 'x')), IoError);
    EXPECT_EQ(Files::Read(file), "old");
    EXPECT_EQ(NamesIn(folder.path), std::vector<std::string>{"Profile.json"});
}

TEST(Files, ReadWhatIsThere) {
    const TemporaryFolder folder;
    EXPECT_EQ(Files::Read(folder / "missing"), std::nullopt);
    EXPECT_EQ(Files::Read(folder / "no folder/missing"), std::nullopt);
    // A missing file is an ordinary answer, but a folder in its place is an error.
    EXPECT_THROW(Files::Read(folder.path), IoError);

    // Write makes the folders on the way. Read drops the UTF-8 byte order mark and keeps the line
    // ends as they are.
    Files::Write(folder / "made/on the way/Таблица.csv", "\xEF\xBB\xBFname;value\r\n");
    EXPECT_EQ(Files::Read(folder / "made/on the way/Таблица.csv"), "name;value\r\n");
    Files::Write(folder / "empty", "");
    EXPECT_EQ(Files::Read(folder / "empty"), "");

    Files::Append(folder / "logs/today", "one\n");
    Files::Append(folder / "logs/today", "two\n");
    EXPECT_EQ(Files::Read(folder / "logs/today"), "one\ntwo\n");
}

TEST(Files, SetAsideIsKeptAndUnlisted) {
    const TemporaryFolder folder;
    const fs::path file = folder / "Settings.json";
    std::vector<fs::path> aside;
    // Setting aside the same name twice must keep both contents, so the second must not land on
    // the first.
    for (const char* content : {"first", "second"}) {
        Files::Write(file, content);
        aside.push_back(Files::SetAside(file));
        EXPECT_EQ(Files::Read(file), std::nullopt);
    }
    EXPECT_EQ(Files::Read(aside[0]), "first");
    EXPECT_EQ(Files::Read(aside[1]), "second");
    for (const fs::path& other : aside) EXPECT_FALSE(Files::IsListed(other)) << other;
    EXPECT_THROW(Files::SetAside(file), IoError);

    // None of these files exists now, so the name alone decides. Names that merely resemble one
    // set aside stay listed.
    for (const char* name : {"Settings.json", "new", "~new", "damaged.json", "my.~damaged car"})
        EXPECT_TRUE(Files::IsListed(folder / name)) << name;
}

TEST(Files, DataFolderFollowsTheEnvironment) {
    const TemporaryFolder folder;
    ::setenv("XDG_DATA_HOME", folder.path.c_str(), 1);
    // The variable must be set before this call, which takes the folder from it.
    Files::SetDataFolder("");
    EXPECT_EQ(Files::DataFolder(), folder / "vrumble");
    EXPECT_TRUE(fs::is_directory(folder / "vrumble"));
}

}  // namespace
