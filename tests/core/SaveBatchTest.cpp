/*
 * Saves texts inside batches and compares what the loader returns with what lies on the disk. A
 * restart is played by copying the data folder and switching to the copy, where the journal of an
 * unfinished batch has to be completed. Writes are made to fail by a folder that stands where a
 * file should go.
 */
#include <gmock/gmock.h>
#include <string>

#include "TemporaryFolder.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SaveLoader.h"
#include "engine/platform/Files.h"

namespace Vrumble {

namespace {

// A dash stands for a missing file, so joined results such as "later-" show which one is absent.
std::string WrittenAs(const std::string& name) {
    return Files::Read(Files::DataFolder() / name).value_or("-");
}

/// The game is killed now, and starts again on a copy of its folder.
void RestartOnCopy(const std::filesystem::path& copy) {
    std::filesystem::copy(Files::DataFolder(), copy, std::filesystem::copy_options::recursive);
    Files::SetDataFolder(copy);
}

}  // namespace

TEST(SaveBatchTest, WritesWhenTheOutermostBatchEnds) {
    {
        const SaveBatch outer;
        SaveLoader::SaveText("a", "price");
        {
            const SaveBatch inner;
            SaveLoader::SaveText("b", "goods");
            SaveLoader::SaveText("c", "gone");
            // The file was never on the disk: deleting has to see what the batch still holds.
            EXPECT_TRUE(SaveLoader::TryDelete("c"));
        }
        // The end of the inner batch writes nothing, yet loading already gives the new text.
        EXPECT_EQ(WrittenAs("a") + WrittenAs("b"), "--");
        EXPECT_EQ(SaveLoader::LoadText("b"), "goods");
    }
    EXPECT_EQ(WrittenAs("a") + WrittenAs("b") + WrittenAs("c") + WrittenAs(SaveBatch::JournalName), "pricegoods--");
}

TEST(SaveBatchTest, ABatchThatStoppedHalfwayIsFinishedByTheNextSaveOrStart) {
    const std::filesystem::path first = Files::DataFolder();
    std::filesystem::create_directories(first / "b" / "in the way");
    {
        const SaveBatch batch;
        SaveLoader::SaveText("a", "price");
        // The second line begins with a number like an entry of the journal, and must still be
        // read as text.
        SaveLoader::SaveText("b", "goods\n2 more");
    }
    // The old batch is taken up before this save, so its "price" must not replace "later".
    SaveLoader::SaveText("a", "later");
    std::filesystem::remove_all(first / "b");
    EXPECT_EQ(WrittenAs("a") + WrittenAs("b"), "later-");

    const TemporaryFolder other;
    RestartOnCopy(other / "data");
    EXPECT_EQ(SaveLoader::LoadText("b"), "goods\n2 more");
    EXPECT_EQ(WrittenAs("a") + WrittenAs("b") + WrittenAs(SaveBatch::JournalName), "latergoods\n2 more-");
}

TEST(SaveBatchTest, ADeletedFileStaysAwayAfterAWriteThatFailed) {
    const std::filesystem::path first = Files::DataFolder();
    std::filesystem::create_directories(first / "b" / "in the way");
    {
        const SaveBatch batch;
        SaveLoader::SaveText("a", "reset");
        SaveLoader::SaveText("b", "kept");
    }
    // The journal still holds "reset" for this file, and the next start must not bring it back.
    EXPECT_TRUE(SaveLoader::TryDelete("a"));
    std::filesystem::remove_all(first / "b");

    const TemporaryFolder other;
    RestartOnCopy(other / "data");
    EXPECT_EQ(SaveLoader::LoadText("b"), "kept");
    EXPECT_EQ(WrittenAs("a"), "-");
}

TEST(SaveBatchTest, ADamagedJournalChangesNothing) {
    const TemporaryFolder folders;
    int round = 0;
    // A length of 9 with only 5 characters left, a name that leads out of the folder, and an entry
    // without a length. The first two begin with a sound entry for a, so applying entries one by
    // one would already change it.
    for (const char* journal : {"3 a\nnew9 b\nshort", "3 a\nnew1 ../b\nx", "a"}) {
        Files::SetDataFolder(folders / std::to_string(++round));
        Files::Write(Files::DataFolder() / "a", "old");
        Files::Write(Files::DataFolder() / SaveBatch::JournalName, journal);
        EXPECT_EQ(SaveLoader::LoadText("a"), "old") << journal;
    }
}

}  // namespace Vrumble
