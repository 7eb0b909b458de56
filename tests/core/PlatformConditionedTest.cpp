/*
 * Checks when a build counts as one for developers: a saved flag does not change the answer by
 * itself, while "dev" in the version does so at once.
 */
#include "core/app/PlatformConditioned.h"

#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "core/storage/CustomPrefs.h"
#include "engine/platform/Application.h"

using namespace Vrumble;

TEST(PlatformConditioned, ThePersistentFlagCountsFromTheNextStartOn) {
    TemporaryDataFolder folder;
    PlatformConditioned::SetPersistentDevStatus(true);
    EXPECT_TRUE(CustomPrefs::GetBool("dev"));
    EXPECT_FALSE(PlatformConditioned::IsDevBuild());
    EXPECT_TRUE(PlatformConditioned::BuildTypeMatch(BuildType::Release));

    // From here the running game counts as a developers' build, so Release no longer matches;
    // Everything matches regardless.
    PlatformConditioned::OnDevObjAppears();
    EXPECT_TRUE(PlatformConditioned::IsDevBuild());
    EXPECT_FALSE(PlatformConditioned::BuildTypeMatch(BuildType::Release));
    EXPECT_TRUE(PlatformConditioned::BuildTypeMatch(BuildType::Everything));
}

TEST(PlatformConditioned, AVersionForDevelopersSaysSo) {
    TemporaryDataFolder folder;
    Application::SetVersion("1.2 dev");
    EXPECT_TRUE(PlatformConditioned::IsDevBuild());
}
