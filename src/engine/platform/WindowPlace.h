#pragma once

namespace Engine {

/// Where a window lies on a screen, or what part of it panels leave free: in the screen's own units, from the upper
/// left corner.
struct WindowPlace {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;

    /// The place for a new window: 1280 by 720, two thirds of a large screen, or what a small one has room for.
    static WindowPlace In(const WindowPlace& usable);
};

}  // namespace Engine
