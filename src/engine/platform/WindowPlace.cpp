#include "engine/platform/WindowPlace.h"

#include <algorithm>

namespace Engine {

WindowPlace WindowPlace::In(const WindowPlace& usable) {
    constexpr int Width = 1280, Height = 720;
    // Nobody tells how high the title bar will be, nor what Wayland's panels take.
    const int roomAboveAndBelow = usable.height / 10;
    const double growth = std::max(1.0, std::min(usable.width / double(Width), usable.height / double(Height)) * 2 / 3);
    WindowPlace place;
    place.width = std::min(int(Width * growth), usable.width);
    place.height = std::min(int(Height * growth), usable.height - roomAboveAndBelow);
    place.x = usable.x + (usable.width - place.width) / 2;
    place.y = usable.y + (usable.height - place.height) / 2;
    return place;
}

}  // namespace Engine
