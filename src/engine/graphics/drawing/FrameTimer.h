#pragma once

#include <array>

#include "engine/events/Disposable.h"
#include "engine/graphics/FrameTiming.h"
#include "engine/graphics/gpu/Gpu.h"
#include "engine/time/Stopwatch.h"

namespace Engine {

/// Measures for `FrameTiming`. Needs a display.
class FrameTimer {
public:
    FrameTimer();

    /// Around the wait for an earlier frame's picture.
    void PauseProcessor() { processor.Stop(); }
    void ResumeProcessor() { processor.Start(); }

    /// Around all that the GPU does in a frame. The last frame's picture may still be under way at the beginning, the
    /// one before it is finished.
    void BeginDrawing();
    void EndDrawing();

private:
    struct Measurement {
        GpuName query;         ///< 0 where the driver doesn't measure
        double processor = 0;  ///< milliseconds
        bool isTaken = false;
    };

    Stopwatch processor;                      ///< runs from the frame's beginning
    std::array<Measurement, 2> measurements;  ///< of this frame and the last, by turns
    std::size_t current = 0;
    Disposable frameBegin;
};

}  // namespace Engine
