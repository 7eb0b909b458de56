#pragma once

#include <vector>

#include "engine/ui/FlatPlace.h"

namespace Engine {

class Canvas;
class Graphic;

/// Everything that an outermost canvas shows, in the order in which it is drawn. Places are in pixels for the screen,
/// and in the canvas's own space for one in the world.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& root);

    struct Item {
        Graphic* graphic;
        Canvas* canvas;  ///< the nearest one above it
        FlatPlace place;
        Rect clip;  ///< what lies outside isn't seen
        float alpha;
        bool blocksPresses;

        bool TakesPresses() const;
        bool TakesPressAt(Vector2 point) const;
    };
    const std::vector<Item>& Items() const { return items; }

    /// The items that a press at that point would land on, front to back.
    std::vector<const Item*> At(Vector2 point) const;

private:
    struct Surroundings;
    void Add(Transform& transform, const Surroundings& above);
    /// Canvases of their own order gather their items apart.
    struct Sheet {
        int order;
        std::vector<Item> items;
    };
    std::vector<Sheet> sheets;
    std::vector<Item> items;
    Matrix toPlane;
};

}  // namespace Engine
