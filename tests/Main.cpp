#include <gmock/gmock.h>

#include <optional>

#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"

namespace {

/// Gives each test case the game's resources and empty folders of its own, far from the developer's saved game.
class FreshFolders : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        folder.emplace();
        Engine::Assets::SetRoot(GameResources());
        Engine::Files::SetDataFolder(*folder / "data");
        Engine::Files::SetSettingsFolder(*folder / "settings");
    }
    void OnTestEnd(const testing::TestInfo&) override { folder.reset(); }

    std::optional<TemporaryFolder> folder;
};

}  // namespace

/// Asked by the address sanitiser. Assets live as long as the process, also when a test has forgotten them. The display
/// driver works on a thread of its own, and may still be letting go of the last pictures when the process ends.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:Engine::Assets::Create\nleak:Engine::AudioClip::FromVorbis\nleak:_dri.so\nleak:libgallium\n";
}

/// Options of the address sanitiser. Where a library's thread-local memory begins 16 bytes into a page, by chance, the
/// sanitiser misreads its size, and the search for leaks crashes.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

std::filesystem::path GameResources() {
    return RESOURCES_FOLDER;
}

/// Each case needs a process of its own, as ctest gives it: what the game keeps for as long as it runs would reach the
/// next one. By hand, choose one with --gtest_filter.
int main(int argumentCount, char** arguments) {
    testing::InitGoogleMock(&argumentCount, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshFolders());
    return RUN_ALL_TESTS();
}
