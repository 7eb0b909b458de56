/*
 * Draws canvases with OpenGL ES in two passes: those of the screen together over the finished
 * picture, and those of the world one by one, each with a matrix of its own. For both, Collect
 * lets the graphics fill the pen with quads and the atlas with glyphs, then Draw uploads them and
 * goes through the batches. Between these two steps the atlas must not be emptied, since the
 * corners already point into it. Nothing here is called from elsewhere: subscriptions made at
 * program start set it going.
 */
#include <GLES3/gl3.h>

#include <cstddef>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SurfacePen.h"
#include "engine/graphics/gpu/GpuProgram.h"
#include "engine/graphics/gpu/GpuTexture.h"
#include "engine/math/Numbers.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/drawing/GlyphAtlas.h"
#include "engine/ui/drawing/UiPen.h"

namespace Engine {
namespace {

constexpr std::string_view CornerSource = R"(
layout(location = 0) in vec4 placeAndFromMiddle;
layout(location = 1) in vec4 textureAndHalfBox;
layout(location = 2) in vec4 radii;
layout(location = 3) in vec4 edge;  // line, soft, sector, whether the texture's colours are multiplied
layout(location = 4) in vec4 topColor;
layout(location = 5) in vec4 bottomColor;
uniform mat4 projection;
out vec4 color;
out vec2 fromMiddle;
#ifdef PICTURE
out vec2 textureAt;
#endif
flat out vec2 halfBox;
flat out vec4 corners;
flat out vec4 kind;
void main() {
    fromMiddle = placeAndFromMiddle.zw;
    halfBox = textureAndHalfBox.zw;
#ifdef PICTURE
    textureAt = textureAndHalfBox.xy;
    color = topColor;
#else
    color = mix(bottomColor, topColor, fromMiddle.y / halfBox.y * 0.5 + 0.5);
#endif
    color.rgb *= color.a;
    corners = radii;
    kind = edge;
    gl_Position = projection * vec4(placeAndFromMiddle.xy, 0.0, 1.0);
}
)";

// With EDGE, outside is the distance from the box's edge, negative within it. For half sides of 50
// and 20 and a radius of 5, the point (50, 0) has beyond = (5, -15), so outside is 5 - 5 = 0 and
// half the pixel is covered. An outline of 4 folds the distance around -2, its middle. The edge
// blends over one pixel, or over twice soft. A picture's colours are multiplied by alpha unless
// kind.w is 1. Angles run clockwise from the top, so a sector of 0.25 keeps the upper right
// quarter.
constexpr std::string_view PixelSource = R"(
in vec4 color;
in vec2 fromMiddle;
#ifdef PICTURE
in vec2 textureAt;
uniform sampler2D picture;
#endif
flat in vec2 halfBox;
flat in vec4 corners;
flat in vec4 kind;
out vec4 result;
void main() {
    result = color;
#ifdef PICTURE
    vec4 pixel = texture(picture, textureAt);
    pixel.rgb *= max(pixel.a, kind.w);
    result *= pixel;
#endif
#ifdef EDGE
    vec2 side = fromMiddle.x > 0.0 ? corners.xy : corners.zw;
    float radius = fromMiddle.y > 0.0 ? side.x : side.y;
    vec2 beyond = abs(fromMiddle) - halfBox + radius;
    float outside = min(max(beyond.x, beyond.y), 0.0) + length(max(beyond, 0.0)) - radius;
    if (kind.x > 0.0) outside = abs(outside + kind.x * 0.5) - kind.x * 0.5;
    float pixelSize = length(vec2(dFdx(fromMiddle.x), dFdy(fromMiddle.x)));
    float inside = clamp(0.5 - outside / (kind.y > 0.0 ? kind.y * 2.0 : pixelSize), 0.0, 1.0);
    result *= kind.y > 0.0 ? inside * inside * (3.0 - 2.0 * inside) : inside;
#endif
#ifdef SECTOR
    if (fract(atan(fromMiddle.x, fromMiddle.y) / 6.2831853) > kind.z) discard;
#endif
}
)";

/// In the order of `UiLook`.
constexpr std::array<std::string_view, 5> Defines = {
    "", "#define EDGE\n", "#define PICTURE\n", "#define EDGE\n#define SECTOR\n", "#define PICTURE\n#define SECTOR\n"};

GpuProgram MakeProgram(std::string_view defines) {
    return GpuProgram("ui", std::string(defines).append(CornerSource), std::string(defines).append(PixelSource));
}

/// Column by column.
using Projection = std::array<float, 16>;

/// What leads from the plane of an object to the picture.
Projection FromPlane(const Projection& projection, const Matrix& place) {
    // These are the columns of a 4 by 4 matrix whose last row is 0, 0, 0, 1. That is why only the
    // origin adds the projection's fourth column below.
    const Vector3 columns[] = {place.axisX, place.axisY, place.axisZ, place.origin};
    Projection result{};
    for (std::size_t column = 0; column < 4; ++column) {
        const Vector3 v = columns[column];
        for (std::size_t row = 0; row < 4; ++row) {
            result[column * 4 + row] = projection[row] * v.x + projection[4 + row] * v.y + projection[8 + row] * v.z +
                                       (column == 3 ? projection[12 + row] : 0);
        }
    }
    return result;
}

/// Draws the canvases into every picture that shows them.
class UiPainter {
public:
    // First called while a picture is drawn, so the constructor's GL calls don't run at program
    // start.
    static UiPainter& Get() {
        static FirstUse<UiPainter> painter;
        return painter;
    }

    /// `zoom`: pixels of the picture for each of the screen.
    void DrawScreen(const Painter::Picture& picture) {
        // A picture 960 wide for a display of 1920 gives 0.5, and Collect scales places and clips
        // by it.
        const float zoom = float(picture.width) / float(Display::Width());
        glyphs.MakeRoom();
        pen.Clear();
        for (Canvas* root : Canvas::Roots())
            if (root->Space() == CanvasSpace::Screen) Collect(*root, zoom);
        ::glDisable(GL_DEPTH_TEST);
        Draw(picture.projection, true);
    }

    void DrawWorld(const Painter::Picture& picture) {
        for (Canvas* root : Canvas::Roots()) {
            // The shift comes before the &: layer 3 is seen when bit 3 of the layers is set.
            if (root->Space() != CanvasSpace::World || !(picture.view.layers >> root->Owner().Layer() & 1)) continue;
            glyphs.MakeRoom();
            pen.Clear();
            Collect(*root, 1);
            if (root->IsInFront()) {
                ::glDisable(GL_DEPTH_TEST);
            } else {
                ::glEnable(GL_DEPTH_TEST);
            }
            Draw(FromPlane(picture.projection, root->GetTransform().LocalToWorld()), false);
        }
    }

private:
    friend class FirstUse<UiPainter>;

    UiPainter() : sheet(GlyphAtlas::Side, GlyphAtlas::Side, TextureFormat::R8) {
        // The place in this list is the number of the look, by which Draw picks the program.
        for (const std::string_view defines : Defines) programs.push_back(MakeProgram(defines));
        sheet.Bind(0);
        // The sheet holds alpha alone; to the programs it is a white picture.
        for (const GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
            ::glTexParameteri(GL_TEXTURE_2D, channel, GL_ONE);
        ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
        arrays = MakeVertexArrays();
    }

    void Collect(Canvas& root, float zoom) {
        const bool isScreen = root.Space() == CanvasSpace::Screen;
        const float pixelsPerUnit = root.PixelsPerUnit() * zoom;
        const CanvasContent content(root);
        for (const CanvasContent::Item& item : content.Items()) {
            Color tint = item.graphic->Tint();
            tint.a *= item.alpha;
            if (tint.a <= 0) continue;
            const FlatPlace place{item.place.axisX * zoom, item.place.axisY * zoom, item.place.origin * zoom};
            pen.MoveTo(place, {item.clip.min * zoom, item.clip.size * zoom}, tint, pixelsPerUnit, isScreen);
            item.graphic->Draw(pen);
        }
    }

    void UploadGlyphs() {
        sheet.Bind(0);
        // Taking the rows also clears them, so they have to be uploaded right here.
        const GlyphAtlas::Rows rows = glyphs.TakeNewRows();
        if (rows.begin == rows.end) return;
        ::glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        ::glTexSubImage2D(GL_TEXTURE_2D, 0, 0, rows.begin, GlyphAtlas::Side, rows.end - rows.begin, GL_RED,
                          GL_UNSIGNED_BYTE, glyphs.Pixels().data() + std::size_t(rows.begin) * GlyphAtlas::Side);
    }

    /// Two triangles for each quad; the same ones every time.
    void FillIndices(std::size_t quads) {
        // The binding belongs to the bound vertex array, so Draw binds that first. It is needed
        // even when the numbers below suffice.
        indices.Bind();
        if (quads <= indexedQuads) return;
        // Twice the need is filled, so that a slowly growing UI seldom fills it again: 100 quads
        // make room for 200, which is 1200 indices.
        indexedQuads = quads * 2;
        std::vector<std::uint32_t> numbers;
        numbers.reserve(indexedQuads * 6);
        for (std::uint32_t first = 0; first < indexedQuads * 4; first += 4)
            numbers.insert(numbers.end(), {first, first + 1, first + 2, first + 2, first + 1, first + 3});
        indices.Fill(numbers, false);
    }

    void Draw(const Projection& projection, bool isScreen) {
        if (pen.Corners().empty()) return;
        UploadGlyphs();
        // Any batch may use any look, so all programs get the projection.
        for (GpuProgram& program : programs) {
            program.Use();
            program.Set("projection", projection);
        }
        ::glEnable(GL_BLEND);
        ::glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        ::glDepthMask(GL_FALSE);
        ::glDisable(GL_CULL_FACE);
        ::glBindVertexArray(arrays);
        corners.Fill(pen.Corners(), true);
        using Kind = GpuAttribute::Kind;
        // Each attribute reads across neighbouring fields: 0 takes place and fromMiddle, 1 takes
        // textureAt and halfBox, 3 takes line, soft, sector and isMultiplied. The order of fields
        // in UiCorner must therefore stay in step with the shader.
        UseAttributes({{0, Kind::Float, 4, offsetof(UiCorner, place)},
                       {1, Kind::Float, 4, offsetof(UiCorner, textureAt)},
                       {2, Kind::Float, 4, offsetof(UiCorner, radii)},
                       {3, Kind::Float, 4, offsetof(UiCorner, line)},
                       {4, Kind::Byte, 4, offsetof(UiCorner, top)},
                       {5, Kind::Byte, 4, offsetof(UiCorner, bottom)}},
                      sizeof(UiCorner));
        FillIndices(pen.Corners().size() / 4);
        // Batches count in quads: one that begins at quad 10 starts at index 60, which is byte
        // 240. Their order decides what lies on top, as no depth is written.
        for (const UiPen::Batch& batch : pen.Batches()) {
            programs[static_cast<std::size_t>(batch.look)].Use();
            (batch.texture ? batch.texture->OnGpu() : sheet).Bind(0);
            if (batch.isSolid) ::glDisable(GL_BLEND);
            // Turned things in the world are the only ones that can't be cut off.
            if (batch.isClipped && isScreen) {
                const Vector2 max = batch.clip.Max();
                // Both ends are rounded, not the size, so that neighbouring clips meet: 10.4 to
                // 20.6 becomes 10 to 21.
                const int left = RoundToInt(batch.clip.min.x), lower = RoundToInt(batch.clip.min.y);
                SurfacePen::ClipTo(left, lower, RoundToInt(max.x) - left, RoundToInt(max.y) - lower);
            }
            ::glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.count * 6), GL_UNSIGNED_INT,
                             reinterpret_cast<const void*>(batch.first * 6 * sizeof(std::uint32_t)));
            if (batch.isClipped && isScreen) SurfacePen::ClipNothing();
            if (batch.isSolid) ::glEnable(GL_BLEND);
        }
        ::glBindVertexArray(0);
        ::glDisable(GL_BLEND);
        ::glDepthMask(GL_TRUE);
        ::glEnable(GL_CULL_FACE);
    }

    std::vector<GpuProgram> programs;
    GpuTexture sheet;
    GpuBuffer corners;
    GpuBuffer indices{GpuBuffer::Use::Indices};
    std::size_t indexedQuads = 0;
    GpuName arrays;
    GlyphAtlas glyphs;
    // Declared after the atlas because it is made from it, and members are built in this order.
    UiPen pen{glyphs};
};

/// The UI is drawn for as long as the program runs.
bool DrawInEveryPicture() {
    // A camera's texture has no screen; what it shall show of the UI stands in the world.
    Painter::At(Painter::Stage::Overlay)
        .Subscribe([](const Painter::Picture& picture) {
            if (!picture.camera) UiPainter::Get().DrawScreen(picture);
        })
        .KeepForever();
    Painter::At(Painter::Stage::Air)
        .Subscribe([](const Painter::Picture& picture) { UiPainter::Get().DrawWorld(picture); })
        .KeepForever();
    return true;
}
// Exists for its initialisation alone, which makes the subscriptions.
[[maybe_unused]] const bool drawsInEveryPicture = DrawInEveryPicture();

}  // namespace
}  // namespace Engine
