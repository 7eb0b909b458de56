/*
 * Checks that the data folder can be claimed by one holder at a time and that a refusal names its
 * cause. Each try makes a claim and returns the text of the IoError, or an empty string if the
 * claim succeeds.
 */
#include <gmock/gmock.h>
#include <optional>

#include "core/Vrumble.h"
#include "core/storage/DataFolderClaim.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"
#include "scoring/EarlierRun.h"

namespace Vrumble {

namespace {

std::string WhyTheFolderIsRefused() {
    try {
        // The claim ends with this block, so a successful try leaves the folder free for the next
        // one.
        const DataFolderClaim claim;
        return "";
    } catch (const IoError& error) {
        return error.what();
    }
}

TEST(DataFolderClaimTest, OneGameAtATimeAndAKilledOneLeavesNoLock) {
    // Being static, the claim outlives the lambda and is still held at the kill.
    PlayAndKill([] { static const DataFolderClaim neverLetGo; });
    std::optional<DataFolderClaim> first(std::in_place);
    EXPECT_THAT(WhyTheFolderIsRefused(), testing::HasSubstr(Files::DataFolder().string() + ": the game is running"));
    first.reset();
    EXPECT_EQ(WhyTheFolderIsRefused(), "");
}

TEST(DataFolderClaimTest, AnUnreadableStateFileIsNamed) {
    std::filesystem::create_directories(Files::DataFolder() / "logs");
    EXPECT_EQ(WhyTheFolderIsRefused(), "");
    // A directory of this name cannot be read as a file, whereas the logs directory is no
    // obstacle.
    std::filesystem::create_directory(Files::DataFolder() / "Wealth.json");
    EXPECT_THAT(WhyTheFolderIsRefused(), testing::HasSubstr("Wealth.json: Is a directory"));
}

}  // namespace

}  // namespace Vrumble
