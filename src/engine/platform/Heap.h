#pragma once

namespace Engine {

/// For programs that draw. Call it before the first frame.
void PrepareHeapForDrawing();

}  // namespace Engine
