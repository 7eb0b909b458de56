#pragma once

#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <string>

#include "engine/platform/Files.h"
#include "scoring/EarlierRun.h"

namespace SaveKills {

inline volatile std::sig_atomic_t savesUntilKill = 0;

/// The system signals each file that is replaced in the data folder, before the game's next step.
inline void KillAfter(int saves) {
    savesUntilKill = saves;
    std::signal(SIGIO, [](int) {
        savesUntilKill = savesUntilKill - 1;
        if (savesUntilKill == 0) ::_exit(0);
    });
    const int folder = ::open(Engine::Files::DataFolder().c_str(), O_RDONLY | O_DIRECTORY);
    ASSERT_EQ(::fcntl(folder, F_NOTIFY, DN_RENAME | DN_MULTISHOT), 0);
}

/// Plays the same in one new game after another, killed after its first save, then after its second, until it survives.
/// Each time `check` runs in the next start of the game. What comes before `play` is never killed. The test itself must
/// not have used anything of the game yet.
inline void AfterEach(const std::function<void()>& prepare, const std::function<void()>& play,
                      const std::function<void()>& check) {
    const std::filesystem::path folder = Engine::Files::DataFolder(), survived = folder / "survived";
    int saves = 0;
    while (!std::filesystem::exists(survived) && !testing::Test::HasFailure()) {
        SCOPED_TRACE("killed after save " + std::to_string(++saves));
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        PlayAndKill([&] {
            prepare();
            KillAfter(saves);
            play();
            std::signal(SIGIO, SIG_IGN);
            Engine::Files::Write(survived, "");
        });
        PlayAndKill(check);
    }
    std::printf("killed after each of %d saves\n", saves - 1);
    EXPECT_GT(saves, 1) << "nothing was saved, so this run has shown nothing";
}

}  // namespace SaveKills
