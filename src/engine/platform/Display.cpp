/*
 * Holds the size of the picture and the wanted pace as plain numbers; the setters store what they
 * get, and no window or screen is touched here.
 */
#include "engine/platform/Display.h"

namespace Engine {
namespace {

// `constinit` puts the values in place before any code runs, so there is no order of start-up to
// mind.
constinit struct {
    int width = 1280;
    int height = 720;
    int targetFrameRate = 60;
    int verticalSync = 0;
} state;

}  // namespace

int Display::Width() {
    return state.width;
}

int Display::Height() {
    return state.height;
}

void Display::SetSize(int width, int height) {
    state.width = width;
    state.height = height;
}

int Display::TargetFrameRate() {
    return state.targetFrameRate;
}

void Display::SetTargetFrameRate(int framesPerSecond) {
    state.targetFrameRate = framesPerSecond;
}

int Display::VerticalSync() {
    return state.verticalSync;
}

void Display::SetVerticalSync(int picturesPerFrame) {
    state.verticalSync = picturesPerFrame;
}

}  // namespace Engine
