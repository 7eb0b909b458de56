#pragma once

namespace Engine {

/// Suits the heap to a program that draws. Call it before the first frame.
void PrepareHeapForDrawing();

}  // namespace Engine
