#pragma once

namespace Engine {

/// How long a frame kept the processor and the GPU at work, in milliseconds. Waiting for each other or for the display
/// doesn't count.
struct FrameTiming {
    double cpu = 0;
    double gpu = 0;

    /// Times of the last frame that processor and graphics card have finished. Zero without a display.
    static FrameTiming Latest();
    /// The drawing code reports it here; without a display, tests do.
    static void SetLatest(FrameTiming timing);
};

}  // namespace Engine
