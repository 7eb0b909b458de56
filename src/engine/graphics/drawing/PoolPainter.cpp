/*
 * Draws contact shadows and lamp light as flat rectangles on the ground that multiply the picture
 * below them. `Collect` turns the active components into a list of pools, and `DrawPools` sends
 * that list to the GPU as instances of one four-cornered strip. Shadows have factors up to 1 and
 * darken; lamps have factors above 1 and brighten.
 */
#include "engine/graphics/drawing/PoolPainter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstddef>

#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/ContactShadow.h"
#include "engine/graphics/Light.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

// The corners need no buffer: vertex numbers 0 to 3 give the four signs of `place`, scaled by the
// half sizes. `area` carries the half sizes without the edge, and the edge's inverse. The pixel
// shader measures how far a pixel lies into the edge, from 0 to 1, and fades the factor to a
// neutral 0.5 there.
constexpr std::string_view PoolCorners = R"(
layout(location = 0) in vec3 center;
layout(location = 1) in vec2 across;  // the direction of the width
layout(location = 2) in vec3 sizeAndEdge;
layout(location = 3) in vec3 factor;
uniform mat4 projection;
out vec2 place;
flat out vec3 area;
flat out vec3 strength;
void main() {
    place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    place *= sizeAndEdge.xy;
    vec2 ground = across * place.x + vec2(-across.y, across.x) * place.y;
    gl_Position = projection * vec4(center + vec3(ground.x, 0.0, ground.y), 1.0);
    area = vec3(sizeAndEdge.xy - sizeAndEdge.z, 1.0 / sizeAndEdge.z);
    strength = factor;
}
)";

/// Blending doubles the result, so that one state both darkens and brightens.
constexpr std::string_view PoolPixels = R"(
in vec2 place;
flat in vec3 area;
flat in vec3 strength;
out vec4 result;
void main() {
    float outwards = min(length(max(abs(place) - area.xy, 0.0)) * area.z, 1.0);
    float share = (1.0 - outwards * outwards) * (1.0 - outwards * outwards);
    result = vec4(mix(vec3(0.5), strength * 0.5, share), 0.5);
}
)";

constexpr Color PoolInk(0.169f, 0.137f, 0.278f);

}  // namespace

PoolPainter::PoolPainter() : program("pool", PoolCorners, PoolPixels) {
    arrays = MakeVertexArrays();
    ::glBindVertexArray(arrays);
    buffer.Bind();
    using Kind = GpuAttribute::Kind;
    // `size` with `edge`, and `red` with `green` and `blue`, are each read as one vector of three
    // floats. These fields of `Pool` have to stay next to each other in this order.
    UseAttributes({{0, Kind::Float, 3, offsetof(Pool, center)},
                   {1, Kind::Float, 2, offsetof(Pool, across)},
                   {2, Kind::Float, 3, offsetof(Pool, size)},
                   {3, Kind::Float, 3, offsetof(Pool, red)}},
                  sizeof(Pool), 0, true);
}

void PoolPainter::Collect(const CameraView& view) {
    pools.clear();
    const Frustum frustum(view);
    const auto add = [&](const Component& source, float height, Vector2 half, float edge, Color factor) {
        if (!(view.layers >> source.Owner().Layer() & 1)) return;
        const Transform& place = source.GetTransform();
        const Vector3 center = place.Position() + Vector3(0, height, 0);
        // Half the diagonal reaches the corners however the pool is turned.
        if (frustum.With(center, half.Length()) == Frustum::Overlap::None) return;
        const Vector3 right = place.Right();
        // The pool turns with its object around the vertical but stays level when the object
        // tilts.
        const Vector2 across = Vector2(right.x, right.z).Normalized();
        // The edge must not be 0, as the shader divides by it, nor wider than the smaller half,
        // which would make the inner area negative.
        pools.push_back(
            {center, across, half, std::clamp(edge, 0.01f, std::min(half.x, half.y)), factor.r, factor.g, factor.b});
    };
    for (const ContactShadow* shadow : ContactShadow::AllActive())
        add(*shadow, shadow->height, shadow->size / 2, shadow->edge, Lerp(Color::White(), PoolInk, shadow->strength));
    // Without an atmosphere it counts as day, and lamps meant for the night are left out.
    const float night = Atmosphere::Current() ? Atmosphere::Current()->night : 0;
    for (const Light* light : Light::AllActive()) {
        const float intensity = light->Intensity() * (light->IsForNight() ? night : 1);
        if (light->Kind() != LightKind::Lamp || intensity <= 0) continue;
        constexpr float AboveKerbs = 0.2f;
        const Color color = light->GetColor();
        // Blending can at most double the picture, so strong lamps are drawn twice, each time with the root.
        const bool isStrong = std::max({color.r, color.g, color.b}) * intensity > 1;
        // A white lamp of intensity 3 should multiply by 4: it is drawn twice with a factor of 2.
        // At intensity 0.5 a single pool with 1.5 does.
        const auto factor = [&](float channel) {
            const float whole = 1 + channel * intensity;
            return isStrong ? std::sqrt(whole) : whole;
        };
        // The edge is as wide as the range, so no inner area is left and the square fades out as a
        // round spot from its middle.
        for (int i = 0; i < (isStrong ? 2 : 1); ++i)
            add(*light, AboveKerbs, Vector2(light->Range(), light->Range()), light->Range(),
                {factor(color.r), factor(color.g), factor(color.b)});
    }
}

void PoolPainter::Draw(const CameraView& view) {
    Collect(view);
    if (!pools.empty()) DrawPools(view);
}

// Takes one pool with factors of 1, which leave the picture as it is, through the same program,
// buffer and states as a real draw.
void PoolPainter::Rehearse() {
    pools = {Pool()};
    DrawPools({});
}

// Source and target are each multiplied by the other and added, which gives twice their product;
// 0.5 therefore changes nothing. Depth isn't written, so pools don't hide what is drawn later.
// Afterwards culling and depth writing are on and blending is off, whatever they were before.
void PoolPainter::DrawPools(const CameraView& view) {
    program.Use();
    program.Set("projection", view.Projection());
    ::glBindVertexArray(arrays);
    buffer.Fill(pools, true);
    ::glEnable(GL_BLEND);
    ::glBlendFunc(GL_DST_COLOR, GL_SRC_COLOR);
    ::glDepthMask(GL_FALSE);
    ::glDisable(GL_CULL_FACE);
    ::glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(pools.size()));
    ::glEnable(GL_CULL_FACE);
    ::glDepthMask(GL_TRUE);
    ::glDisable(GL_BLEND);
}

}  // namespace Engine
