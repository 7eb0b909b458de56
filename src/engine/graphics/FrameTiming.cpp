/*
 * Keeps one timing for the whole program; a new report replaces the last.
 */
#include "engine/graphics/FrameTiming.h"

namespace Engine {
namespace {

constinit FrameTiming latest;

}  // namespace

FrameTiming FrameTiming::Latest() {
    return latest;
}

void FrameTiming::SetLatest(FrameTiming timing) {
    latest = timing;
}

}  // namespace Engine
