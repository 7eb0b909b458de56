#pragma once

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <functional>

/// Plays in a process of its own and kills it. What it wrote to the disk is all that is left. The test itself must not
/// have used anything of the game yet.
inline void PlayAndKill(const std::function<void()>& play) {
    const pid_t child = ::fork();
    if (child == 0) {
        play();
        ::_exit(testing::Test::HasFailure());
    }
    int status = -1;
    ::waitpid(child, &status, 0);
    EXPECT_EQ(status, 0) << "the earlier run has failed";
}
