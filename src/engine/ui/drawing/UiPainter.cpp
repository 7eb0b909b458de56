#include <GLES3/gl3.h>

#include <cstddef>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/gpu/GpuProgram.h"
#include "engine/graphics/gpu/GpuTexture.h"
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
layout(location = 0) in vec4 cornerAndRight;
layout(location = 1) in vec4 upAndSize;
layout(location = 2) in vec4 part;
layout(location = 3) in vec4 radii;
layout(location = 4) in vec4 edge;  // line, soft, rim, sector
layout(location = 5) in vec4 topColor;
layout(location = 6) in vec4 bottomColor;
layout(location = 7) in float kind;
uniform mat4 projection;
out vec2 plane;
out vec2 fromMiddle;
out vec2 textureAt;
flat out vec2 halfBox;
flat out vec4 corners;
flat out vec4 line;
flat out vec4 top;
flat out vec4 bottom;
flat out int quadKind;
void main() {
    vec2 at = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    plane = cornerAndRight.xy + cornerAndRight.zw * at.x + upAndSize.xy * at.y;
    fromMiddle = (at - 0.5) * upAndSize.zw;
    textureAt = mix(part.xy, part.zw, at);
    halfBox = upAndSize.zw * 0.5 - edge.z;
    corners = radii;
    line = edge;
    top = topColor;
    bottom = bottomColor;
    quadKind = int(kind + 0.5);
    gl_Position = projection * vec4(plane, 0.0, 1.0);
}
)";

constexpr std::string_view PixelSource = R"(
in vec2 plane;
in vec2 fromMiddle;
in vec2 textureAt;
flat in vec2 halfBox;
flat in vec4 corners;
flat in vec4 line;
flat in vec4 top;
flat in vec4 bottom;
flat in int quadKind;
uniform vec4 clip;  // left, lower, right and upper edge
uniform sampler2D picture;
uniform sampler2D glyphs;
out vec4 result;

float boxCover() {
    vec2 side = fromMiddle.x > 0.0 ? corners.xy : corners.zw;
    float radius = fromMiddle.y > 0.0 ? side.x : side.y;
    vec2 beyond = abs(fromMiddle) - halfBox + radius;
    float outside = min(max(beyond.x, beyond.y), 0.0) + length(max(beyond, 0.0)) - radius;
    if (line.x > 0.0) outside = abs(outside + line.x * 0.5) - line.x * 0.5;
    if (line.y > 0.0) return 1.0 - smoothstep(-line.y, line.y, outside);
    float pixel = length(vec2(dFdx(fromMiddle.x), dFdy(fromMiddle.x)));
    return clamp(0.5 - outside / pixel, 0.0, 1.0);
}

void main() {
    if (any(lessThan(plane, clip.xy)) || any(greaterThan(plane, clip.zw))) discard;
    vec4 color = mix(bottom, top, clamp(fromMiddle.y / halfBox.y * 0.5 + 0.5, 0.0, 1.0));
    float cover = 1.0;
    if (quadKind == 0) cover = boxCover();
    if (quadKind == 3) cover = texture(glyphs, textureAt).r;
    if (line.w < 1.0 && fract(atan(fromMiddle.x, fromMiddle.y) / 6.2831853) > line.w) discard;
    result = vec4(color.rgb, 1.0) * color.a * cover;
    if (quadKind == 1 || quadKind == 2) {
        vec4 pixel = texture(picture, textureAt);
        if (quadKind == 1) pixel.rgb *= pixel.a;
        result *= pixel;
    }
}
)";

/// Column by column.
using Projection = std::array<float, 16>;

/// What leads from the plane of an object to the picture.
Projection FromPlane(const Projection& projection, const Matrix& place) {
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
    static UiPainter& Get() {
        static auto& painter = *new UiPainter();
        return painter;
    }

    /// `zoom`: pixels of the picture for each of the screen.
    void DrawScreen(const Painter::Picture& picture) {
        const float zoom = float(picture.width) / float(Display::Width());
        glyphs.MakeRoom();
        pen.Clear();
        for (Canvas* root : Canvas::Roots())
            if (root->Space() == CanvasSpace::Screen) Collect(*root, zoom);
        ::glDisable(GL_DEPTH_TEST);
        Draw(picture.projection);
    }

    void DrawWorld(const Painter::Picture& picture) {
        for (Canvas* root : Canvas::Roots()) {
            if (root->Space() != CanvasSpace::World || !(picture.view.layers >> root->Owner().Layer() & 1)) continue;
            glyphs.MakeRoom();
            pen.Clear();
            Collect(*root, 1);
            ::glEnable(GL_DEPTH_TEST);
            Draw(FromPlane(picture.projection, root->GetTransform().LocalToWorld()));
        }
    }

private:
    UiPainter()
        : program("ui", CornerSource, PixelSource), sheet(GlyphAtlas::Side, GlyphAtlas::Side, TextureFormat::R8) {
        GLuint made = 0;
        ::glGenVertexArrays(1, &made);
        arrays = {made, [](std::uint32_t old) { ::glDeleteVertexArrays(1, &old); }};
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
        sheet.Bind(1);
        const GlyphAtlas::Rows rows = glyphs.TakeNewRows();
        if (rows.begin == rows.end) return;
        ::glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        ::glTexSubImage2D(GL_TEXTURE_2D, 0, 0, rows.begin, GlyphAtlas::Side, rows.end - rows.begin, GL_RED,
                          GL_UNSIGNED_BYTE, glyphs.Pixels().data() + std::size_t(rows.begin) * GlyphAtlas::Side);
    }

    void Draw(const Projection& projection) {
        if (pen.Quads().empty()) return;
        UploadGlyphs();
        program.Use();
        program.Set("projection", projection);
        program.SetWhole("picture", 0);
        program.SetWhole("glyphs", 1);
        ::glEnable(GL_BLEND);
        ::glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        ::glDepthMask(GL_FALSE);
        ::glDisable(GL_CULL_FACE);

        ::glBindVertexArray(arrays);
        buffer.Fill(pen.Quads(), true);
        for (const UiPen::Batch& batch : pen.Batches()) {
            if (batch.texture) batch.texture->OnGpu().Bind(0);
            const Vector2 max = batch.clip.Max();
            program.Set("clip", batch.clip.min.x, batch.clip.min.y, max.x, max.y);
            using Kind = GpuAttribute::Kind;
            UseAttributes({{0, Kind::Float, 4, offsetof(UiQuad, corner)},
                           {1, Kind::Float, 4, offsetof(UiQuad, up)},
                           {2, Kind::Float, 4, offsetof(UiQuad, part)},
                           {3, Kind::Float, 4, offsetof(UiQuad, radii)},
                           {4, Kind::Float, 4, offsetof(UiQuad, line)},
                           {5, Kind::Byte, 4, offsetof(UiQuad, top)},
                           {6, Kind::Byte, 4, offsetof(UiQuad, bottom)},
                           {7, Kind::Float, 1, offsetof(UiQuad, kind)}},
                          sizeof(UiQuad), batch.first * sizeof(UiQuad), true);
            ::glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(batch.count));
        }
        ::glBindVertexArray(0);
        ::glDisable(GL_BLEND);
        ::glDepthMask(GL_TRUE);
        ::glEnable(GL_CULL_FACE);
    }

    GpuProgram program;
    GpuTexture sheet;
    GpuBuffer buffer;
    GpuName arrays;
    GlyphAtlas glyphs;
    UiPen pen{glyphs};
};

[[maybe_unused]] const auto& subscriptions = *new std::array{
    // A camera's texture has no screen; what it shall show of the UI stands in the world.
    Painter::At(Painter::Stage::Overlay).Subscribe([](const Painter::Picture& picture) {
        if (!picture.camera) UiPainter::Get().DrawScreen(picture);
    }),
    Painter::At(Painter::Stage::Air).Subscribe([](const Painter::Picture& picture) {
        UiPainter::Get().DrawWorld(picture);
    }),
};

}  // namespace
}  // namespace Engine
