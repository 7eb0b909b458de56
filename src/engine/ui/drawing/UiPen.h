#pragma once

#include <vector>

#include "engine/math/Color.h"
#include "engine/ui/FlatPlace.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/drawing/UiCorner.h"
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

    /// What the opacity of colours is multiplied by.
    float Opacity() const { return tint.a; }
    /// Whether colours without transparency come out as such.
    bool IsSolid() const { return tint.a >= 1; }

    struct Box {
        Rect rect;
        Color top;
        Color bottom;
        float radius = 0;
        PanelSide square = PanelSide::None;
        float line = 0;
        float soft = 0;
        float sector = 1;  ///< seen clockwise from the top
        Rect hidden;       ///< something will cover this, so it needn't be drawn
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
        UiLook look = UiLook::Plain;
        const Texture* texture = nullptr;  ///< null stands for the glyphs
        bool isSolid = false;              ///< nothing shines through
        bool isClipped = false;            ///< only what is inside of `clip` may be seen
        Rect clip;
        std::uint32_t first = 0;  ///< in quads
        std::uint32_t count = 0;
    };
    /// Four for each quad: lower left, lower right, upper left, upper right.
    const std::vector<UiCorner>& Corners() const { return corners; }
    const std::vector<Batch>& Batches() const { return batches; }
    void Clear();

private:
    /// One quad: what its corners share, and from where to where it reaches.
    struct Quad {
        UiCorner shared;
        Vector2 corner;  ///< the lower left one, in the plane
        Vector2 right;   ///< from there along the lower edge
        Vector2 up;      ///< direction along the quad's left side
        Rect fromMiddle;
        Rect texture;
    };
    void AddPart(const UiCorner& box, UiLook look, Rect part);
    void AddInside(const UiCorner& box, Rect part, Rect hidden);
    void Add(Quad quad, UiLook look, Rect rect, const Texture* texture);
    bool CutOff(Quad& quad) const;
    std::uint32_t Pack(Color color) const;

    GlyphAtlas& glyphs;
    std::vector<UiCorner> corners;
    std::vector<Batch> batches;

    Vector2 boxMiddle;  ///< of the box that is being drawn
    FlatPlace place;
    Rect clip;
    Color tint;
    float pixelsPerUnit = 1;
    bool isUpright = false;
    bool keepsToPixels = false;
};

}  // namespace Engine
