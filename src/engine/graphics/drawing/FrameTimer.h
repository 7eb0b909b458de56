#pragma once

#include "engine/events/Disposable.h"
#include "engine/graphics/FrameTiming.h"
#include "engine/graphics/gpu/Gpu.h"
#include "engine/time/Stopwatch.h"

namespace Engine {

/// Measures for `FrameTiming`. Needs a display.
class FrameTimer {
public:
    FrameTimer();

    /// Around the wait for the last frame's picture.
    void PauseProcessor() { processor.Stop(); }
    void ResumeProcessor() { processor.Start(); }

    /// Around all that the GPU does in a frame. The last frame's picture is finished at the beginning.
    void BeginDrawing();
    void EndDrawing();

private:
    Stopwatch processor;  ///< runs from the frame's beginning
    GpuName query;        ///< 0 where the driver doesn't measure
    double lastProcessor = 0;
    bool isMeasured = false;  ///< the query holds the last frame
    Disposable frameBegin;
};

}  // namespace Engine
