/*
 * Draws instanced solids in two steps: first their depths as the sun sees them, then their
 * colours, with sunlight only where the map lets it through. DrawShadows has to come before Draw,
 * even for a picture without shadows, since it makes the map and leaves shadowPlace, metres and
 * hasShadows for it. Both go through DrawAll, which fills the instance buffer and walks the calls
 * of a list. Draw runs it once for plain solids and, if there are some, once more for those with a
 * texture or a fade.
 */
#include "engine/graphics/drawing/SolidPainter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstddef>
#include <string>
#include <utility>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/MaterialValues.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/gpu/GpuMesh.h"
#include "engine/graphics/gpu/GpuTexture.h"

namespace Engine {
namespace {

// Shared by the solid and the shadow programs, so both put a corner in the same place. Each row
// holds one line of a 3×4 matrix, and its dot product with the position gives one world
// coordinate. Locations 4 to 6 have to match UseInstances.
constexpr std::string_view InstanceInputs = R"(
layout(location = 0) in vec3 position;
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
uniform mat4 projection;
vec3 worldPlace() {
    vec4 p = vec4(position, 1.0);
    return vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
}
)";

/// All light that doesn't depend on shadows is settled here, once for each corner: faces are flat.
constexpr std::string_view SolidCorners = R"(
layout(location = 1) in vec4 normalAndGlow;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 textureAt;
layout(location = 7) in vec4 instanceColor;
layout(location = 8) in vec4 look;  // glow, tint, fade
uniform mat4 shadowPlace;
uniform vec3 toSun;
uniform vec3 sun;
uniform vec3 toFill;  // a second sun, without shadows
uniform vec3 fill;
uniform vec3 sky;
uniform vec3 ground;
uniform vec4 fogPlane;
uniform float fogMost;
uniform vec3 weather;  // snow, wetness, night
uniform float shadowReach;  // metres from a pixel to its furthest tap
flat out vec4 shade;  // and how much fog there can be
flat out vec3 sunlight;
out vec4 place;  // in the shadow map, and the fog
#ifdef RICH
out vec2 textureCoordinate;
flat out float fade;
#endif
void main() {
    vec3 world = worldPlace();
    // Stretching bends normals the other way.
    vec3 x = vec3(rowX.x, rowY.x, rowZ.x), y = vec3(rowX.y, rowY.y, rowZ.y), z = vec3(rowX.z, rowY.z, rowZ.z);
    vec3 n = normalAndGlow.xyz / vec3(dot(x, x), dot(y, y), dot(z, z));
    vec3 normal = normalize(x * n.x + y * n.y + z * n.z);
    vec3 albedo = mix(color.rgb, vec3(1.0), look.y) * instanceColor.rgb;
    albedo *= albedo;
    albedo = mix(albedo, vec3(0.9, 0.93, 1.0), weather.x * smoothstep(0.5, 0.9, normal.y)) * (1.0 - 0.25 * weather.y);
    float litWindow = max(-normalAndGlow.w, 0.0) * weather.z;
    albedo = mix(albedo, vec3(1.0, 0.573, 0.119), litWindow);
    float glow = max(max(normalAndGlow.w, litWindow), look.x);
    vec3 around = mix(ground, sky, normal.y * 0.5 + 0.5) + fill * max(dot(normal, toFill), 0.0);
    shade.rgb = albedo * mix(around, vec3(1.0), glow);
    shade.a = fogMost * (1.0 - glow);
    float facing = max(dot(normal, toSun), 0.0);
    sunlight = albedo * sun * (facing * (1.0 - glow));
    // Far enough above the face that its own shadow is out of reach of the taps.
    vec3 above = world + normal * (0.02 + shadowReach * sqrt(1.0 - min(facing * facing, 1.0)));
    place.xyz = (shadowPlace * vec4(above, 1.0)).xyz;
    place.w = dot(fogPlane, vec4(world, 1.0));
    gl_Position = projection * vec4(world, 1.0);
#ifdef RICH
    textureCoordinate = textureAt;
    fade = look.z;
#endif
}
)";

// `order` takes 16 different values in each 4×4 cell, from 0.03 to 0.97. So a fade of 0 drops no
// pixel, 1 drops all of them and 0.5 drops 8 of 16. With several samples, alpha says how many of
// them are covered: at 4 samples and a fade of 0.5 it lies within 0.12 of 0.5, and the grid's part
// is less than one sample.
constexpr std::string_view SolidPixels = R"(
flat in vec4 shade;
flat in vec3 sunlight;
in vec4 place;
uniform sampler2DShadow shadows;
uniform vec2 blur;
uniform vec3 fog;
out vec4 result;
#ifdef RICH
in vec2 textureCoordinate;
flat in float fade;
uniform sampler2D picture;
uniform float hasPicture;  // 0 for what is only faded
uniform float samples;
#endif
const vec2 taps[9] = vec2[9](vec2(0.0), vec2(0.70, 0.38), vec2(-0.38, 0.70), vec2(-0.70, -0.38), vec2(0.38, -0.70),
                             vec2(0.85, -0.42), vec2(0.42, 0.85), vec2(-0.85, 0.42), vec2(-0.42, -0.85));
void main() {
#ifdef RICH
    // A fine grid of holes, so that nothing has to be sorted. Where a pixel has several samples, they are the holes, and
    // the grid only decides about the last one.
    vec2 cell = mod(floor(gl_FragCoord.xy), 4.0);
    float order = (mod(cell.x * 2.0 + cell.y * 3.0, 4.0) * 4.0 + mod(cell.x + cell.y * 2.0, 4.0) + 0.5) / 16.0;
    if (samples == 1.0 && fade > order) discard;
#endif
    float light = 0.0;
    for (int i = 0; i < TAPS; ++i) light += texture(shadows, vec3(place.xy + taps[i] * blur, place.z));
    vec3 color = shade.rgb + sunlight * (light / float(TAPS));
#ifdef RICH
    vec4 texel = texture(picture, textureCoordinate);
    color *= mix(vec3(1.0), pow(texel.rgb, vec3(2.2)), texel.a * hasPicture);
#endif
    color = mix(color, fog, clamp(place.w, 0.0, 1.0) * shade.a);
    // color ^ (1 / 2.2), to half a step of 255 and at a fraction of the cost.
    vec3 root = sqrt(color);
    result = vec4(1.00757 * root - 0.07945 * color + 0.07001 * sqrt(root), 1.0);
#ifdef RICH
    if (samples > 1.0) result.a = 1.0 - fade + (order - 0.5) / samples;
#endif
}
)";

constexpr std::string_view ShadowCorners = R"(
void main() { gl_Position = projection * vec4(worldPlace(), 1.0); }
)";
// OpenGL ES links no program without a pixel shader. An empty one will do, because depth is
// written without it.
constexpr std::string_view ShadowPixels = "void main() {}";

std::string Join(std::initializer_list<std::string_view> parts) {
    std::string result;
    for (const std::string_view part : parts) result += part;
    return result;
}

/// Samplers that compare cost the software renderer four times as much when they blend, and loops with a count that
/// isn't fixed twice as much; so the edge is made of plain taps, and each count has a program.
std::unique_ptr<GpuProgram> NewProgram(bool isRich, ShadowQuality shadows) {
    // A hard edge uses the middle tap and the first ring of four, a soft one the outer ring as
    // well. Off keeps the middle tap, because the shader reads the map in any case.
    const char* taps = shadows == ShadowQuality::Soft ? "9" : shadows == ShadowQuality::Hard ? "5" : "1";
    const std::string options = std::string(isRich ? "#define RICH\n" : "") + "const int TAPS = " + taps + ";\n";
    // The options go ahead of both shaders: RICH adds outputs to the corners that the pixels take
    // in, so the two have to agree.
    auto program = std::make_unique<GpuProgram>("solid", Join({options, InstanceInputs, SolidCorners}),
                                                Join({options, SolidPixels}));
    program->Use();
    // These units belong to Bind(1) in Draw and Bind(0) in DrawAll. A program remembers them, so
    // setting them once is enough.
    program->SetWhole("shadows", 1);
    if (isRich) program->SetWhole("picture", 0);
    return program;
}

/// The colour of a light, which is written as linear numbers.
constexpr Vector3 AsWritten(Color color) {
    return {color.r, color.g, color.b};
}

// For colours written as they look on the screen. The pixel shader mixes fog in before it takes
// the root, so fog has to be linear by then: 0.5 becomes about 0.22.
Vector3 ToLinear(Color color) {
    return {std::pow(color.r, 2.2f), std::pow(color.g, 2.2f), std::pow(color.b, 2.2f)};
}

// OpenGL ES 3.0 can't start a draw at a later instance, so the attributes themselves begin `first`
// instances into the buffer. The locations are those of InstanceInputs and SolidCorners; `look`
// takes the four bytes from `glow` on.
void UseInstances(const GpuBuffer& buffer, std::uint32_t first) {
    using Kind = GpuAttribute::Kind;
    // Attributes refer to the buffer that is bound when they are set, so this comes first.
    buffer.Bind();
    constexpr std::size_t Place = offsetof(Instance, place), Row = 4 * sizeof(float);
    UseAttributes({{4, Kind::Float, 4, Place},
                   {5, Kind::Float, 4, Place + Row},
                   {6, Kind::Float, 4, Place + 2 * Row},
                   {7, Kind::PackedColor, 4, offsetof(Instance, color)},
                   {8, Kind::Byte, 4, offsetof(Instance, glow)}},
                  sizeof(Instance), first * sizeof(Instance), true);
}

}  // namespace

// One program does for all shadows, as neither textures nor the number of taps matter to depth.
SolidPainter::SolidPainter() : shadow("shadow", Join({InstanceInputs, ShadowCorners}), ShadowPixels) {}

void SolidPainter::DrawShadows(const DrawList* casters, const CameraView& fromSun, int mapSize) {
    const bool isNew = !map || map->Size() != mapSize;
    if (isNew) map = std::make_unique<ShadowMap>(mapSize);
    const bool hadShadows = std::exchange(hasShadows, casters != nullptr);
    // Two pictures in a row without shadows can keep the map as it was cleared. A new map has to
    // be cleared in any case, since its content is undefined.
    if (!isNew && !hadShadows && !hasShadows) return;
    shadowPlace = fromSun.Projection();
    // With a halfHeight of 20 and an aspect of 1.5, the map covers 60 by 40 metres. Draw needs
    // this to turn a blur in metres into a part of the map.
    metres = {2 * fromSun.halfHeight * fromSun.aspect, 2 * fromSun.halfHeight};

    // The depth mask applies to clearing, too, so it has to be on before. When shadows have just
    // ended, this clearing takes the old ones out of the map.
    map->Use();
    ::glDepthMask(GL_TRUE);
    ::glClear(GL_DEPTH_BUFFER_BIT);
    if (!hasShadows) return;
    shadow.Use();
    // The program needs the matrix as it is here, for clip space. Only after drawing is it changed
    // into one that gives places in the map.
    shadow.Set("projection", shadowPlace);
    ::glEnable(GL_POLYGON_OFFSET_FILL);
    ::glPolygonOffset(1.5f, 2);
    // The offset pushes the stored depths away from the sun, more so on slanted faces, to keep lit
    // faces from shading themselves. It is switched off afterwards because it would shift the
    // solids of the picture as well.
    DrawAll(*casters);
    ::glDisable(GL_POLYGON_OFFSET_FILL);

    // From -1…1 to 0…1.
    for (std::size_t column = 0; column < 4; ++column)
        for (std::size_t row = 0; row < 3; ++row)
            shadowPlace[column * 4 + row] = shadowPlace[column * 4 + row] / 2 + (column == 3 ? 0.5f : 0);
}

void SolidPainter::Draw(const DrawList& list, const CameraView& view, float focus, const Sun (&suns)[2],
                        ShadowQuality shadows, int samples) {
    static FirstUse<const Atmosphere> day;
    const Atmosphere& air = Atmosphere::Current() ? *Atmosphere::Current() : *day;
    map->Bind(1);
    // The fog becomes a plane, so that one dot product gives its part: 0 at focus + fogFrom along
    // the view, 1 at focus + fogTo. With a focus of 20 and fog from 10 to 50, a point 50 metres
    // ahead gets (50 - 30) / 40 = 0.5. The lower limit keeps the division from reaching zero.
    const float fogRange = std::max(air.fogTo - air.fogFrom, 0.01f);
    const Vector3 fogAlong = view.forward / fogRange;
    const float fogStart = -(Dot(view.forward, view.position) + focus + air.fogFrom) / fogRange;
    if (!hasShadows) shadows = ShadowQuality::Off;
    // A hard edge spreads over one pixel of the map, which hides its steps.
    const float pixel = 1 / static_cast<float>(map->Size());
    // The taps are offset in parts of the map: a blur of 0.3 metres on a map 60 metres wide is
    // 0.005.
    const Vector2 blur = shadows == ShadowQuality::Soft ? Vector2(suns[0].blur / metres.x, suns[0].blur / metres.y)
                                                        : Vector2(pixel, pixel);
    // The plain pass comes first and runs even if it has nothing to draw, because it fills the
    // instance buffer that the rich pass uses again.
    for (const bool isRich : {false, true}) {
        if (isRich && std::ranges::none_of(list.Calls(), &DrawList::Call::IsRich)) break;
        auto& program = programs[isRich][static_cast<std::size_t>(shadows)];
        if (!program) program = NewProgram(isRich, shadows);
        program->Use();
        program->Set("projection", view.Projection());
        // Zeros put every corner at depth 0, the nearest to the sun, so the cleared map counts it
        // as lit.
        program->Set("shadowPlace", hasShadows ? shadowPlace : std::array<float, 16>{});
        program->Set("toSun", suns[0].towards);
        program->Set("sun", suns[0].light);
        program->Set("toFill", suns[1].towards);
        program->Set("fill", suns[1].light);
        program->Set("sky", AsWritten(air.sky));
        program->Set("ground", AsWritten(air.ground));
        program->Set("fogPlane", fogAlong.x, fogAlong.y, fogAlong.z, fogStart);
        program->Set("fogMost", air.fogMost);
        program->Set("fog", ToLinear(air.fog));
        program->Set("weather", Vector3(GlobalNumbers::Get("snow"), GlobalNumbers::Get("wetness"), air.night));
        program->Set("blur", blur);
        // The corner shader lifts the point it looks up by this much times the sine of the sun's
        // angle to the normal. At a facing of 0.8 and a blur of 0.3 that is 0.02 + 0.3 * 0.6 = 0.2
        // metres.
        program->Set("shadowReach", suns[0].blur);
        DrawAll(list, isRich ? program.get() : nullptr, samples);
    }
}

void SolidPainter::DrawAll(const DrawList& list, GpuProgram* rich, int samples) {
    const bool isRich = rich != nullptr;
    if (!isRich) instances.Fill(list.Instances(), true);
    for (const DrawList::Call& call : list.Calls()) {
        const bool isForShadows = call.detail == MeshDetail::Shadow;
        // Calls for shadows pass whatever they wear, since the shadow program needs only their
        // shape.
        if (!isForShadows && call.IsRich() != isRich) continue;
        // Without a texture the unit keeps what was bound before; the 0 makes the shader ignore
        // it.
        if (isRich) rich->Set("hasPicture", call.model.texture ? 1.f : 0.f);
        if (isRich && call.model.texture) call.model.texture->OnGpu().Bind(0);
        // Only here do samples make the holes. Otherwise the shader is told 1 and discards whole
        // pixels.
        const bool isSampled = isRich && call.model.isFaded && samples > 1;
        if (isRich) rich->Set("samples", isSampled ? static_cast<float>(samples) : 1);
        // Alpha is a coverage here, not a colour, so it is kept out of the picture.
        if (isSampled) {
            ::glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
            ::glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_FALSE);
        }
        // Mirroring turns the winding of triangles round, so the side that counts as the front has
        // to change with it.
        call.model.mesh->OnGpu().Use();
        ::glFrontFace(call.model.isMirrored ? GL_CCW : GL_CW);
        UseInstances(instances, call.first);

        // Parts that follow each other are drawn together.
        const std::vector<Mesh::Part>& parts = call.model.mesh->Parts();
        Mesh::Range run;
        // Draws the run gathered so far, if there is one, and starts an empty one.
        const auto draw = [&] {
            if (run.count == 0) return;
            ::glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(run.count), GL_UNSIGNED_SHORT,
                                      reinterpret_cast<const void*>(run.first * sizeof(std::uint16_t)),
                                      static_cast<GLsizei>(call.count));
            ++drawCalls;
            run = {};
        };
        // With the part bits 1011, parts 0 and 1 share a draw, the missing part 2 ends it and part
        // 3 gets its own. That needs the ranges of neighbouring parts to lie back to back in the
        // indices.
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (!(call.model.parts >> i & 1)) {
                draw();
                continue;
            }
            const Mesh::Range range = parts[i].ranges[static_cast<std::size_t>(call.detail)];
            if (run.count == 0) run.first = range.first;
            run.count += range.count;
        }
        // No gap follows the last run, so it is still waiting.
        draw();
        if (isSampled) {
            ::glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
            ::glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        }
    }
    ::glFrontFace(GL_CW);
}

}  // namespace Engine
