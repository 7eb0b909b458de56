#pragma once

namespace Engine {

/// What the game is shown on, and how often.
class Display {
public:
    /// Pixels of the picture. 1280 by 720 as long as no window says otherwise.
    static int Width();
    static int Height();
    static void SetSize(int width, int height);

    /// Frames a second that the game aims at: what was last set, however fast it runs. 60 at the start.
    static int TargetFrameRate();
    static void SetTargetFrameRate(int framesPerSecond);
    /// Pictures of the screen for each frame of the game; 0, as at the start, leaves the pace to the target frame rate.
    static int VerticalSync();
    static void SetVerticalSync(int picturesPerFrame);
};

}  // namespace Engine
