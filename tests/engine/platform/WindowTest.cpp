#include "engine/platform/Window.h"

#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>

#include "engine/platform/Application.h"
#include "engine/time/Frame.h"

using namespace Engine;

TEST(Window, ATerminalThatIsClosedAsksTheGameToEnd) {
    ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const Window window("", 64, 64);
    std::raise(SIGPIPE);
    std::raise(SIGHUP);
    Frame::Run(0.01);
    EXPECT_TRUE(Application::IsQuitRequested());
}
