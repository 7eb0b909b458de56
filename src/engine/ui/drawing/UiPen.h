#pragma once

#include <vector>

#include "engine/math/Color.h"
#include "engine/ui/FlatPlace.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/drawing/UiQuad.h"
#include "engine/ui/text/Font.h"

namespace Engine {

class GlyphAtlas;
class Texture;

/// Takes down what the graphics of a canvas look like, ready for the GPU. Rectangles are in the space of the graphic's
/// object.
class UiPen {
public:
    explicit UiPen(GlyphAtlas& glyphs) : glyphs(glyphs) {}

    /// What comes next belongs to a graphic at that place. Its colours are multiplied by `tint`. In a plane of pixels,
    /// texts that stand upright keep to them.
    void MoveTo(const FlatPlace& place, Rect clip, Color tint, float pixelsPerUnit, bool isPlaneOfPixels);

    struct Box {
        Rect rect;
        Color top;
        Color bottom;
        float radius = 0;
        PanelSide square = PanelSide::None;
        float line = 0;
        float soft = 0;
        float sector = 1;  ///< seen clockwise from the top
    };
    void DrawBox(const Box& box);

    struct Picture {
        const Texture* texture = nullptr;
        Rect rect;
        Rect part;  ///< pixels of the texture
        Color color;
        float sector = 1;
    };
    void DrawPicture(const Picture& picture);

    /// `place` is on the line that the letters stand on.
    void DrawGlyph(FontWeight weight, std::uint32_t glyph, float size, Vector2 place, Color color);

    /// Quads that one call can draw.
    struct Batch {
        const Texture* texture = nullptr;  ///< null where none of them shows a picture
        Rect clip;
        std::uint32_t first = 0;
        std::uint32_t count = 0;
    };
    const std::vector<UiQuad>& Quads() const { return quads; }
    const std::vector<Batch>& Batches() const { return batches; }
    void Clear();

private:
    void Add(UiQuad quad, Rect rect, const Texture* texture);
    std::uint32_t Pack(Color color) const;

    GlyphAtlas& glyphs;
    std::vector<UiQuad> quads;
    std::vector<Batch> batches;

    FlatPlace place;
    Rect clip;
    Color tint;
    float pixelsPerUnit = 1;
    bool keepsToPixels = false;
};

}  // namespace Engine
