#include "engine/ui/toys/ToyDrawing.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <vector>

#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Texture.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/ui/Sprite.h"

namespace Engine {
namespace {

/// Each pixel is the mean of so many by so many.
constexpr int Fineness = 3;

// The picture's own right, up and way towards the viewer, who looks down by 24°.
constexpr float Sine = 0.407f, Cosine = 0.914f;
constexpr Vector3 Right{-1, 0, 0};
constexpr Vector3 Up{0, Cosine, -Sine};
constexpr Vector3 Near{0, Sine, Cosine};

// The light of a clear day.
constexpr Vector3 ToSun{0.52f, 0.76f, 0.39f};
constexpr Color Sun{0.86f, 0.78f, 0.6f};
constexpr Color Sky{0.346f, 0.407f, 0.544f};
constexpr Color Ground{0.6f, 0.45f, 0.46f};

/// Cars and the like are hard to know from the front, so they show their side as well.
Quaternion TurnOf(const Mesh& mesh) {
    const Vector3 size = mesh.GetBounds().size;
    return size.z > 1.2f * size.x ? Quaternion::Euler(0, -50, 0) : Quaternion();
}

Color Lit(const Mesh::Vertex& vertex, Quaternion turn) {
    const Color color = Mesh::UnpackColor(vertex.color);
    if (vertex.normalAndGlow[3] > 0) return color;
    const Vector3 normal =
        turn * Vector3(vertex.normalAndGlow[0], vertex.normalAndGlow[1], vertex.normalAndGlow[2]) / 127;
    const float fromAbove = normal.y / 2 + 0.5f;
    const float fromSun = std::max(0.f, Dot(normal, ToSun));
    const auto channel = [&](float Color::*part) {
        const float light = Lerp(Ground.*part, Sky.*part, fromAbove) + Sun.*part * fromSun;
        return std::min(1.f, std::pow(std::pow(color.*part, 2.2f) * light, 1 / 2.2f));
    };
    return {channel(&Color::r), channel(&Color::g), channel(&Color::b)};
}

void Add(Color& sum, Color more) {
    sum = {sum.r + more.r, sum.g + more.g, sum.b + more.b, sum.a + more.a};
}

/// Draws triangles that hide each other. Corners are in its pixels, z towards the viewer.
class Canvas3D {
public:
    explicit Canvas3D(int side)
        : side(side),
          colors(std::size_t(side) * side, Color::Clear()),
          depths(colors.size(), std::numeric_limits<float>::lowest()) {}

    void Fill(const std::array<Vector3, 3>& corners, Color color) {
        const auto& [a, b, c] = corners;
        const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
        if (std::abs(area) < 1e-6f) return;
        const auto limited = [&](float value) { return std::clamp(int(std::floor(value)), 0, side - 1); };
        const auto [left, right] = std::minmax({a.x, b.x, c.x});
        const auto [low, high] = std::minmax({a.y, b.y, c.y});
        for (int y = limited(low); y <= limited(high); ++y) {
            for (int x = limited(left); x <= limited(right); ++x) {
                const float px = float(x) + 0.5f, py = float(y) + 0.5f;
                const float shareB = ((px - a.x) * (c.y - a.y) - (py - a.y) * (c.x - a.x)) / area;
                const float shareC = ((b.x - a.x) * (py - a.y) - (b.y - a.y) * (px - a.x)) / area;
                if (shareB < 0 || shareC < 0 || shareB + shareC > 1) continue;
                const float depth = a.z + (b.z - a.z) * shareB + (c.z - a.z) * shareC;
                const std::size_t at = std::size_t(y) * side + x;
                if (depth <= depths[at]) continue;
                depths[at] = depth;
                colors[at] = color;
            }
        }
    }

    Image Shrink(int times) const {
        // Clear pixels have the colours' mean: what shows of them when the picture is scaled is no dark edge.
        Color sum = Color::Clear();
        for (const Color& color : colors) Add(sum, color);
        const Pixel clear(Color(sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, 0));

        Image image(side / times, side / times, clear);
        for (int y = 0; y < image.height; ++y) {
            for (int x = 0; x < image.width; ++x) {
                const Color color = Mean(x * times, y * times, times);
                if (color.a > 0) image.At(x, y) = Pixel(color);
            }
        }
        return image;
    }

private:
    Color Mean(int left, int low, int length) const {
        Color sum = Color::Clear();
        for (int y = low; y < low + length; ++y)
            for (int x = left; x < left + length; ++x) Add(sum, colors[std::size_t(y) * side + x]);
        return {sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / float(length * length)};
    }

    int side;
    std::vector<Color> colors;
    std::vector<float> depths;
};

const AssetLoader toyLoader(".shape", &TypeOf<Sprite>, [](const std::filesystem::path& file) -> Asset* {
    constexpr int Side = 256;
    constexpr float Units = 48;  // as signs are
    const std::filesystem::path path = std::filesystem::relative(file, Assets::Root()).replace_extension();
    Texture* texture = Assets::Create<Texture>(file.stem().string());
    texture->SetUp(Side, Side, TextureFormat::Rgba32, 0);
    texture->SetPixels(DrawToy(*Assets::Load<Mesh>(path.generic_string()), Side));
    return Sprite::Create(*texture, {}, Sprite::StandardPixelsPerUnit * Side / Units);
});

}  // namespace

Image DrawToy(const Mesh& mesh, int side) {
    const Quaternion turn = TurnOf(mesh);
    std::vector<Vector3> places;
    for (const Mesh::Vertex& vertex : mesh.Vertices()) {
        const Vector3 place = turn * vertex.position;
        places.push_back({Dot(place, Right), Dot(place, Up), Dot(place, Near)});
    }
    if (places.empty()) return Image(side, side);

    Vector3 min = places.front(), max = places.front();
    for (const Vector3& place : places) {
        min = {std::min(min.x, place.x), std::min(min.y, place.y), 0};
        max = {std::max(max.x, place.x), std::max(max.y, place.y), 0};
    }
    const float fineSide = float(side * Fineness);
    const float scale = fineSide * 0.98f / std::max(max.x - min.x, max.y - min.y);
    const Vector3 middle = (min + max) / 2;
    for (Vector3& place : places) place = (place - middle) * scale + Vector3(fineSide / 2, fineSide / 2, 0);

    Canvas3D canvas(side * Fineness);
    for (const Mesh::Part& part : mesh.Parts()) {
        const Mesh::Range& range = part.ranges[std::size_t(MeshDetail::Full)];
        for (std::uint32_t i = range.first; i < range.first + range.count; i += 3) {
            const std::uint16_t* corner = &mesh.Indices()[i];
            canvas.Fill({places[corner[0]], places[corner[1]], places[corner[2]]},
                        Lit(mesh.Vertices()[corner[0]], turn));
        }
    }
    return canvas.Shrink(Fineness);
}

}  // namespace Engine
