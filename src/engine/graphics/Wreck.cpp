/*
 * Builds a burnt-out copy of a car mesh, one triangle at a time. Each corner is squashed and
 * shifted, then gets the normal of the bent face and a sooty colour. All randomness comes from
 * positions, so the same car gives the same wreck each time.
 */
#include "engine/graphics/Wreck.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/Mesh.h"

namespace Engine {
namespace {

constexpr Color Soot(0.2f, 0.165f, 0.259f), BurntGlass(0.118f, 0.094f, 0.188f), Glass(0.208f, 0.314f, 0.498f);

/// A number from 0 to 1, the same for the same place, so that faces keep their common corners.
float Noise(Vector3 place, float kind) {
    // Keeps the fraction of a large multiple of a sine, which jumps about even between near
    // places. `kind` gives one place several unrelated numbers.
    const float value = std::sin(Dot(place, {12.9898f, 78.233f, 37.719f}) + kind * 4.1f) * 43758.547f;
    return value - std::floor(value);
}

Vector3 Crumple(Vector3 p) {
    constexpr float Height = 0.8f, Nose = 0.9f, Dent = 0.15f;
    // Each axis moves by up to half of `Dent`, 0.075 either way.
    const Vector3 shift(Noise(p, 1) - 0.5f, Noise(p, 2) - 0.5f, Noise(p, 3) - 0.5f);
    return Scale(p, {1, Height, p.z > 0 ? Nose : 1}) + shift * Dent;
}

}  // namespace

void MakeWreck(const Mesh& car, Mesh& wreck) {
    // A dent bends each face, so every triangle gets corners, a normal and a colour of its own.
    std::vector<Mesh::Vertex> vertices;
    std::vector<std::uint16_t> indices;
    for (std::size_t i = 0; i < car.Indices().size(); i += 3) {
        Mesh::Vertex corners[3];
        Vector3 middle;
        for (std::size_t k = 0; k < 3; ++k) {
            corners[k] = car.Vertices()[car.Indices()[i + k]];
            // The middle comes from the places before the crumpling.
            middle += corners[k].position / 3;
            corners[k].position = Crumple(corners[k].position);
        }
        const Vector3 normal =
            Cross(corners[1].position - corners[0].position, corners[2].position - corners[0].position).Normalized();
        const auto small = [](float value) { return static_cast<std::int8_t>(std::lround(value * 127)); };
        const bool isGlass = corners[0].color == Mesh::PackColor(Glass);
        // Soot covers 50 to 84 percent of the old colour, evenly over the triangle because its
        // middle picks the share.
        const Color color = Lerp(Mesh::UnpackColor(corners[0].color), Soot, 0.5f + 0.34f * Noise(middle, 4));
        for (Mesh::Vertex& corner : corners) {
            corner.normalAndGlow = {small(normal.x), small(normal.y), small(normal.z), 0};
            corner.color = Mesh::PackColor(isGlass ? BurntGlass : color);
            // No corner is shared, so there are as many vertices as indices, and 16 bits allow
            // 65536 at most. Triangles keep their order and number, which lets the car's parts be
            // handed on unchanged.
            indices.push_back(static_cast<std::uint16_t>(vertices.size()));
            vertices.push_back(corner);
        }
    }
    wreck.Set(std::move(vertices), std::move(indices), car.Parts());
}

}  // namespace Engine
