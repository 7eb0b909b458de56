#include "engine/graphics/drawing/FrameTimer.h"

// The extension's header needs the other one first.
#include <GLES3/gl3.h>
//
#include <GLES2/gl2ext.h>
#include <SDL_video.h>

#include "engine/time/Frame.h"

namespace Engine {
FrameTimer::FrameTimer() : frameBegin(Frame::At(Phase::Input).Subscribe([this] { processor.Restart(); })) {
    if (!::SDL_GL_ExtensionSupported("GL_EXT_disjoint_timer_query")) return;
    GLuint made = 0;
    ::glGenQueries(1, &made);
    query = {made, [](std::uint32_t old) { ::glDeleteQueries(1, &old); }};
}

void FrameTimer::BeginDrawing() {
    if (isMeasured) {
        GLuint nanoseconds = 0;
        ::glGetQueryObjectuiv(query, GL_QUERY_RESULT, &nanoseconds);
        FrameTiming::SetLatest({lastProcessor, nanoseconds / 1e6});
    }
    if (query != 0) ::glBeginQuery(GL_TIME_ELAPSED_EXT, query);
}

void FrameTimer::EndDrawing() {
    if (query != 0) ::glEndQuery(GL_TIME_ELAPSED_EXT);
    isMeasured = query != 0;
    lastProcessor = processor.ElapsedMilliseconds();
}

}  // namespace Engine
