/*
 * Draws unlit triangles with one program and one vertex buffer that all calls share. Draw fills
 * the buffer, sets blending and depth for the call, and afterwards sets a fixed state instead of
 * the one it found: culling, depth test and depth writes on, blending off. The shared tools are
 * made by the first Draw that has corners, so an OpenGL context must be current then. A rectangle
 * from ClipTo stays in force until ClipNothing.
 */
#include "engine/graphics/SurfacePen.h"

#include <GLES3/gl3.h>

#include <cstddef>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/gpu/GpuProgram.h"
#include "engine/graphics/gpu/GpuTexture.h"

namespace Engine {
namespace {

constexpr std::string_view CornerSource = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 textureAt;
layout(location = 2) in vec4 color;
uniform mat4 projection;
out vec2 textureCoordinate;
out vec4 tint;
void main() {
    gl_Position = projection * vec4(position, 1.0);
    textureCoordinate = textureAt;
    tint = color;
}
)";

constexpr std::string_view PixelSource = R"(
in vec2 textureCoordinate;
in vec4 tint;
uniform sampler2D picture;
out vec4 result;
void main() { result = tint * texture(picture, textureCoordinate); }
)";

struct Tools {
    GpuProgram program{"surface", CornerSource, PixelSource};
    // The shader multiplies by the texture, and white leaves the vertex colour as it is, so
    // drawing without a texture needs no second program.
    GpuTexture white{Image(1, 1, Pixel(255, 255, 255)), TextureFormat::Rgba32};
    GpuName arrays;
    GpuBuffer buffer;

    Tools() {
        arrays = MakeVertexArrays();
        ::glBindVertexArray(arrays);
        // OpenGL ties attributes to the vertex array and the buffer that are bound at that moment,
        // so both are bound first. The numbers below must match the layout locations in
        // CornerSource.
        buffer.Bind();
        using Kind = GpuAttribute::Kind;
        UseAttributes({{0, Kind::Float, 3, offsetof(SurfaceVertex, position)},
                       {1, Kind::Float, 2, offsetof(SurfaceVertex, textureAt)},
                       {2, Kind::Byte, 4, offsetof(SurfaceVertex, color)}},
                      sizeof(SurfaceVertex));
    }

    static Tools& Get() {
        static FirstUse<Tools> tools;
        return tools;
    }
};

void SetBlend(Blend blend) {
    if (blend == Blend::Opaque) return ::glDisable(GL_BLEND);
    ::glEnable(GL_BLEND);
    // The alpha of the picture grows with what is drawn on it, so that textures keep the right edges.
    if (blend == Blend::Mix)
        ::glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // A colour of 0.5 with alpha 0.4 on 0.3 gives 0.5 * 0.4 + 0.3 = 0.5. The picture's alpha
    // stays, here and in Multiply.
    if (blend == Blend::Add) ::glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    if (blend == Blend::Multiply) ::glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
}

}  // namespace

void SurfacePen::Draw(std::span<const SurfaceVertex> corners, const std::array<float, 16>& projection,
                      const Texture* texture, Blend blend, bool isHidden) {
    if (corners.empty()) return;
    Tools& tools = Tools::Get();
    (texture ? texture->OnGpu() : tools.white).Bind(0);
    tools.program.Use();
    tools.program.Set("projection", projection);
    ::glBindVertexArray(tools.arrays);
    tools.buffer.Fill(corners.data(), corners.size_bytes(), true);
    SetBlend(blend);
    ::glDepthMask(blend == Blend::Opaque && isHidden);
    // Without the depth test the order of the corners decides what covers what.
    if (!isHidden) ::glDisable(GL_DEPTH_TEST);
    ::glDisable(GL_CULL_FACE);
    ::glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(corners.size()));
    ::glEnable(GL_CULL_FACE);
    ::glEnable(GL_DEPTH_TEST);
    ::glDepthMask(GL_TRUE);
    ::glDisable(GL_BLEND);
}

void SurfacePen::ClipTo(int x, int y, int width, int height) {
    ::glEnable(GL_SCISSOR_TEST);
    ::glScissor(x, y, width > 0 ? width : 0, height > 0 ? height : 0);
}

void SurfacePen::ClipNothing() {
    ::glDisable(GL_SCISSOR_TEST);
}

std::array<float, 16> SurfacePen::PixelProjection(int width, int height) {
    // Column by column: the scales come first, the shift by -1 last. In a picture 800 wide, x = 0
    // lands at -1, 400 at 0 and 800 at 1; z becomes 0.
    return {
        2.f / static_cast<float>(width), 0, 0, 0, 0, 2.f / static_cast<float>(height), 0, 0, 0, 0, 0, 0, -1, -1, 0, 1};
}

}  // namespace Engine
