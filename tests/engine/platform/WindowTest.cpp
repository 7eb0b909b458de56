/*
 * Raises the signals of a closed terminal and checks that the game is asked to quit.
 */
#include "engine/platform/Window.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>

#include "engine/platform/Application.h"
#include "engine/time/Frame.h"

using namespace Engine;

TEST(Window, ATerminalThatIsClosedAsksTheGameToEnd) {
    ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
    std::signal(SIGHUP, SIG_DFL);  // which nohup has switched off
    const Window window("", 64, 64);
    // By default this signal would end the process here.
    std::raise(SIGPIPE);
    std::raise(SIGHUP);
    Frame::Run(0.01);
    EXPECT_TRUE(Application::IsQuitRequested());
}
