/*
 * Holds a depth texture with a framebuffer to draw it, and works out the view from which the sun
 * sees the ground in the camera's picture. `LookFromSun` gives the view for drawing the casters
 * after `Use`; `Bind` then offers the depths to a shader. The view needs the same size as the map,
 * since its steps are whole pixels of it.
 */
#include "engine/graphics/drawing/ShadowMap.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>

namespace Engine {

ShadowMap::ShadowMap(int size) : size(size) {
    GLuint made = 0;
    ::glGenTextures(1, &made);
    texture = {made, [](std::uint32_t old) { ::glDeleteTextures(1, &old); }};
    // The storage and parameter calls below act on the texture bound here. The compare mode makes
    // shader lookups return the outcome of a depth test instead of the depth.
    Bind(0);
    ::glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT32F, size, size);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    ::glGenFramebuffers(1, &made);
    frame = {made, [](std::uint32_t old) { ::glDeleteFramebuffers(1, &old); }};
    ::glBindFramebuffer(GL_FRAMEBUFFER, frame);
    ::glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
    // Depth is all that is attached, so colour output is turned off.
    const GLenum none = GL_NONE;
    ::glDrawBuffers(1, &none);
}

// Also sets the viewport to the map, so the caller has to set its own target and viewport again
// afterwards.
void ShadowMap::Use() const {
    ::glBindFramebuffer(GL_FRAMEBUFFER, frame);
    ::glViewport(0, 0, size, size);
}

void ShadowMap::Bind(int unit) const {
    ::glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    ::glBindTexture(GL_TEXTURE_2D, texture);
}

CameraView ShadowMap::LookFromSun(const CameraView& camera, Vector3 toSun, float groundHeight, int size) {
    // Tall enough for a house, deep enough for a pool. Perspective pictures have shadows as far as that.
    constexpr float Tallest = 7, Deepest = 1, FarthestShadow = 70;
    CameraView light;
    light.isOrthographic = true;
    light.forward = -toSun.Normalized();
    light.right = Cross(camera.up, light.forward).Normalized();
    // The cross product vanishes when the camera's up lies along the sunlight; any other turn of
    // the map would serve then.
    if (light.right == Vector3::Zero()) light.right = Vector3::Right();
    light.up = Cross(light.forward, light.right);

    // The corners of the layer of air above the ground that the camera sees.
    Vector3 min(1e9f, 1e9f, 1e9f), max = -min;
    // Follows the rays through the picture's four corners and cuts each at the bottom and the top
    // of the layer. The resulting eight points, measured along the light's axes, give the box that
    // the map must cover.
    for (const float x : {0.f, 1.f}) {
        for (const float y : {0.f, 1.f}) {
            const Vector3 start = camera.ToWorld({x, y, camera.nearest});
            const Vector3 end = camera.ToWorld({x, y, std::min(camera.farthest, camera.nearest + 1000)});
            const Vector3 way = end - start;
            for (const float height : {groundHeight - Deepest, groundHeight + Tallest}) {
                // The share of the way at which the ray meets that height. With the ground at 0, a
                // ray from 10 m up that falls 100 m meets 7 m at 0.03 and -1 m at 0.11. A level
                // ray never meets it and is followed to its end.
                float part = std::abs(way.y) > 1e-4f ? (height - start.y) / way.y : 1;
                if (part < 0) part = 1;  // the ray leaves upwards
                // On a way of 1000 m this stops at a share of 0.07.
                if (!camera.isOrthographic) part = std::min(part, FarthestShadow / way.Length());
                const Vector3 corner = start + way * std::min(part, 1.f);
                const Vector3 seen(Dot(corner, light.right), Dot(corner, light.up), Dot(corner, light.forward));
                min = {std::min(min.x, seen.x), std::min(min.y, seen.y), std::min(min.z, seen.z)};
                max = {std::max(max.x, seen.x), std::max(max.y, seen.y), std::max(max.z, seen.z)};
            }
        }
    }
    // Whole metres and whole pixels keep the edges of shadows still while the camera moves.
    const float halfWidth = std::ceil((max.x - min.x) / 2 + 0.5f), halfHeight = std::ceil((max.y - min.y) / 2 + 0.5f);
    // Moves the middle in steps of one shadow pixel. A half width of 32 m on 2048 pixels makes a
    // pixel 0.03125 m, so 10.02 becomes 10.03125.
    const auto snapped = [&](float value, float half) {
        const float pixel = 2 * half / static_cast<float>(size);
        return std::round(value / pixel) * pixel;
    };
    const float middleX = snapped((min.x + max.x) / 2, halfWidth), middleY = snapped((min.y + max.y) / 2, halfHeight);
    // What stands outside the picture, towards the sun, throws its shadow into it.
    constexpr float Behind = 40;
    // The middle is measured along the light's axes, so the three products add up to a place in
    // the world. It starts 40 m before the box, and `farthest` reaches 2 m beyond its far side.
    light.position = light.right * middleX + light.up * middleY + light.forward * (min.z - Behind);
    light.halfHeight = halfHeight;
    light.aspect = halfWidth / halfHeight;
    light.nearest = 0;
    light.farthest = max.z - min.z + Behind + 2;
    return light;
}

}  // namespace Engine
