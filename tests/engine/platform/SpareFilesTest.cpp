/*
 * Checks that a file that can't be written is complained about once, however many attempts fail,
 * and again after a write has succeeded in between.
 */
#include "engine/platform/SpareFiles.h"

#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "engine/platform/Console.h"

using namespace Engine;

TEST(SpareFiles, ComplainOnceUntilTheyCanBeWrittenAgain) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder / "today.log";
    int complaints = 0;
    const Disposable listening = Console::Written().Subscribe([&](const auto&) { ++complaints; });
    for (int round = 1; round <= 2; ++round) {
        // A folder of the same name makes both ways of writing fail.
        std::filesystem::create_directory(file);
        EXPECT_FALSE(SpareFiles::Append(file, "lost"));
        EXPECT_FALSE(SpareFiles::Write(file, "lost"));
        // Two failures a round, but one complaint.
        EXPECT_EQ(complaints, round);
        std::filesystem::remove(file);
        EXPECT_TRUE(SpareFiles::Append(file, "kept"));
        EXPECT_EQ(Files::Read(file), "kept");
        std::filesystem::remove(file);
    }
    listening.Dispose();
}
