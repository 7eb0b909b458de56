/*
 * Times a frame on the processor and on the GPU. The stopwatch restarts in the input phase and is
 * read in `EndDrawing`; a GPU query runs between `BeginDrawing` and `EndDrawing`, which must come
 * in pairs. Two measurements take turns, so a result is fetched two frames after it was begun.
 */
#include "engine/graphics/drawing/FrameTimer.h"

// The extension's header needs the other one first.
#include <GLES3/gl3.h>
//
#include <GLES2/gl2ext.h>
#include <SDL_video.h>

#include "engine/time/Frame.h"

namespace Engine {
FrameTimer::FrameTimer() : frameBegin(Frame::At(Phase::Input).Subscribe([this] { processor.Restart(); })) {
    // Without the extension the queries stay 0, and drawing is not measured at all.
    if (!::SDL_GL_ExtensionSupported("GL_EXT_disjoint_timer_query")) return;
    for (Measurement& measurement : measurements) {
        GLuint made = 0;
        ::glGenQueries(1, &made);
        measurement.query = {made, [](std::uint32_t old) { ::glDeleteQueries(1, &old); }};
    }
}

void FrameTimer::BeginDrawing() {
    current = 1 - current;
    const Measurement& measurement = measurements[current];
    if (measurement.query == 0) return;
    // The first two frames find nothing to fetch. Both times handed on belong to the same earlier
    // frame, in milliseconds.
    if (measurement.isTaken) {
        GLuint nanoseconds = 0;
        ::glGetQueryObjectuiv(measurement.query, GL_QUERY_RESULT, &nanoseconds);
        FrameTiming::SetLatest({measurement.processor, nanoseconds / 1e6});
    }
    ::glBeginQuery(GL_TIME_ELAPSED_EXT, measurement.query);
}

void FrameTimer::EndDrawing() {
    Measurement& measurement = measurements[current];
    if (measurement.query == 0) return;
    ::glEndQuery(GL_TIME_ELAPSED_EXT);
    measurement.isTaken = true;
    measurement.processor = processor.ElapsedMilliseconds();
}

}  // namespace Engine
