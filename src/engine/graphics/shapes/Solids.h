#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/graphics/shapes/SolidPaint.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

namespace Engine {

class MeshBuilder;

/// One solid of a shape, as its file writes it: the type tables below are the form, `resources/Shapes/README.md`
/// explains it with pictures. Metres and degrees; x right, y up, z forward.
struct Solid {
    REFLECT_RECORD(Solid, FIELDS(solid, part, at, turn, scale, mirror))

    std::string solid;  ///< which kind this is
    std::string part;   ///< the piece that it belongs to when the thing breaks, or "wheel0"; "" is the rest
    Vector3 at;         ///< its own zero point in the shape
    Vector3 turn;       ///< pitch, yaw and roll about that point
    Vector3 scale{1, 1, 1};
    bool mirror = false;  ///< makes a second one on the other side, with x the other way round

    virtual ~Solid() = default;
    virtual void Build(MeshBuilder& mesh) const = 0;
};

enum class SolidAxis { x, y, z };
ENUM_NAMES(SolidAxis, x, y, z)

/// An outline pulled along an axis: hulls, cabins, roofs, blades.
struct PrismSolid final : Solid {
    REFLECT_RECORD(PrismSolid, BASES(Solid) FIELDS(axis, from, to, outline, color, startColor, endColor, bevel,
                                                   startBevel, endBevel, trim, startTrim, endTrim, startScale, endScale,
                                                   pivot, startShift, endShift, tilt, tiltFrom))

    SolidAxis axis = SolidAxis::y;
    float from = 0;
    float to = 1;
    std::vector<Vector2> outline;  ///< axis x: (z, y); axis y: (x, z); axis z: (x, y)
    Paints color;                  ///< side 0 goes from the first point to the second
    SolidPaint startColor;         ///< the two ends; as side 0 when left out
    SolidPaint endColor;
    float bevel = 0;  ///< width of the light edge around both ends
    std::optional<float> startBevel;
    std::optional<float> endBevel;
    SolidPaint trim;  ///< colour of that edge; the side's own, lighter, when left out
    SolidPaint startTrim;
    SolidPaint endTrim;
    Vector2 startScale{1, 1};  ///< of the outline at that end, about the pivot
    Vector2 endScale{1, 1};
    Vector2 pivot;
    Vector2 startShift;
    Vector2 endShift;
    Vector2 tilt;  ///< how far the ends lean in for each metre from `tiltFrom`
    Vector2 tiltFrom;

    void Build(MeshBuilder& mesh) const override;
};

/// A box that stands on `at`.
struct BoxSolid final : Solid {
    REFLECT_RECORD(BoxSolid, BASES(Solid) FIELDS(size, color, front, right, back, left, top, bottom, bevel, trim,
                                                 topScale, topShift, cornerCut, cornerColor))

    Vector3 size{1, 1, 1};  ///< width, height, length
    SolidPaint color;
    SolidPaint front;  ///< towards +z; each side is as `color` when left out
    SolidPaint right;  ///< towards +x
    SolidPaint back;
    SolidPaint left;
    SolidPaint top;
    SolidPaint bottom{SolidPaint::Kind::Missing};  ///< seldom seen, so there is none unless it is painted
    float bevel = 0;                               ///< width of the light edge around the top
    SolidPaint trim;
    Vector2 topScale{1, 1};  ///< x, z
    Vector2 topShift;
    float cornerCut = 0;  ///< how much of the upright edges is cut off
    SolidPaint cornerColor;

    void Build(MeshBuilder& mesh) const override;
};

/// A box around `at` with a light edge on every side: chips, dust, dice. 44 triangles.
struct BlockSolid final : Solid {
    REFLECT_RECORD(BlockSolid, BASES(Solid) FIELDS(size, color, bevel, trim))

    Vector3 size{1, 1, 1};
    SolidPaint color;
    float bevel = 0.1f;
    SolidPaint trim;

    void Build(MeshBuilder& mesh) const override;
};

/// A round thing with flat sides: along y it stands on `at`, along x and z `at` is its middle.
struct CylinderSolid final : Solid {
    REFLECT_RECORD(CylinderSolid, BASES(Solid) FIELDS(axis, radius, length, sides, color, startColor, endColor, bevel,
                                                      startBevel, endBevel, trim, taper, firstAngle))

    SolidAxis axis = SolidAxis::y;
    float radius = 0.5f;
    float length = 1;
    int sides = 8;
    Paints color;
    SolidPaint startColor;
    SolidPaint endColor;
    float bevel = 0;
    std::optional<float> startBevel;
    std::optional<float> endBevel;
    SolidPaint trim;
    float taper = 1;                  ///< radius at the end by that at the start
    std::optional<float> firstAngle;  ///< of the first corner; half a side when left out, which lays it flat

    void Build(MeshBuilder& mesh) const override;
};

/// Rings around an upright axis, joined by faces: crowns, hydrants, cones.
struct LatheSolid final : Solid {
    REFLECT_RECORD(LatheSolid, BASES(Solid) FIELDS(rings, sides, color, top, bottom))

    struct Ring {
        REFLECT_RECORD(Ring, FIELDS(height, radius))
        float height = 0;
        float radius = 0;
    };
    std::vector<Ring> rings;  ///< from the bottom up, [height, radius]
    int sides = 8;
    Paints color;    ///< by the ring that a face starts from, then by side
    SolidPaint top;  ///< as the last ring when left out
    SolidPaint bottom{SolidPaint::Kind::Missing};

    void Build(MeshBuilder& mesh) const override;
};

/// A square stick from one point to another.
struct BarSolid final : Solid {
    REFLECT_RECORD(BarSolid, BASES(Solid) FIELDS(from, to, thickness, color, startColor, endColor))

    Vector3 from;
    Vector3 to{0, 1, 0};
    float thickness = 0.1f;
    SolidPaint color;
    SolidPaint startColor{SolidPaint::Kind::Missing};
    SolidPaint endColor{SolidPaint::Kind::Missing};

    void Build(MeshBuilder& mesh) const override;
};

/// A wheel that shows its hub towards +x. Make each a part of its own, so that it can turn.
struct WheelSolid final : Solid {
    REFLECT_RECORD(WheelSolid, BASES(Solid) FIELDS(radius, width, sides, color, side, back, hub, hubSize))

    float radius = 0.4f;
    float width = 0.34f;
    int sides = 8;
    SolidPaint color;  ///< of the tread
    SolidPaint side;
    SolidPaint back{SolidPaint::Kind::Missing};  ///< the side towards the car; needed where the wheel stands free
    SolidPaint hub;
    float hubSize = 0.64f;  ///< its radius by that of the wheel

    void Build(MeshBuilder& mesh) const override;
};

/// A framed window or door on a wall that faces +z. `at` is the middle of its lower edge.
struct PaneSolid final : Solid {
    REFLECT_RECORD(PaneSolid, BASES(Solid) FIELDS(width, height, frame, glass, depth, border))

    float width = 1.5f;
    float height = 1.25f;
    SolidPaint frame;
    SolidPaint glass;
    float depth = 0.08f;  ///< how far it stands out of the wall
    float border = 0.1f;  ///< width of the frame, which slants up to the glass

    void Build(MeshBuilder& mesh) const override;
};

/// A striped roof of cloth over a shop's window, on a wall that faces +z. `at` is the middle of its upper edge.
struct AwningSolid final : Solid {
    REFLECT_RECORD(AwningSolid, BASES(Solid) FIELDS(width, depth, drop, lip, stripes, color))

    float width = 3.5f;
    float depth = 1.15f;  ///< how far it stands out of the wall
    float drop = 0.42f;   ///< from the wall to its front edge
    float lip = 0.26f;    ///< height of the cloth that hangs down there
    int stripes = 5;
    Paints color;  ///< by stripe, from the left as seen from the street

    void Build(MeshBuilder& mesh) const override;
};

/// A single flat face: lamps, stripes, pictures. It throws no shadow.
struct FaceSolid final : Solid {
    REFLECT_RECORD(FaceSolid, BASES(Solid) FIELDS(points, color))

    std::vector<Vector3> points;  ///< clockwise as seen from outside, a picture from its lower left corner
    SolidPaint color;

    void Build(MeshBuilder& mesh) const override;
};

}  // namespace Engine
