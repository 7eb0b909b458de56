/*
 * Draws a mesh as a small shaded picture without the graphics card. ToyModel copies what it needs
 * of the mesh; its Draw projects the vertices, fits them into a grid three times as fine as the
 * picture and makes triangles of one colour. A ToyBand then moves up over the grid, and for each
 * stop hides far triangles behind near ones and shrinks its rows into the image. Clear pixels are
 * tinted last, when the colours are known. DrawToy does this at once, while the loader for
 * `.shape` files hands it to a painted texture.
 */
#include "engine/ui/toys/ToyDrawing.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <vector>

#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/PaintedTexture.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/ui/Sprite.h"

namespace Engine {
namespace {

/// Each pixel is the mean of so many by so many.
constexpr int Fineness = 3;

// The picture's own right, up and way towards the viewer, who looks down by 24°.
constexpr float Sine = 0.407f, Cosine = 0.914f;
// The three are at right angles and about one long (0.407² + 0.914² is 1.001), so dot products
// with them give places in the picture without distortion.
constexpr Vector3 Right{-1, 0, 0};
constexpr Vector3 Up{0, Cosine, -Sine};
constexpr Vector3 Near{0, Sine, Cosine};

// The light of a clear day.
constexpr Vector3 ToSun{0.52f, 0.76f, 0.39f};
// Strengths for linear colour. They balance for a surface that faces straight up: red gets 0.346 +
// 0.86 · 0.76, about 1, and green and blue come out the same, so it shows its own colour.
constexpr Color Sun{0.86f, 0.78f, 0.6f};
constexpr Color Sky{0.346f, 0.407f, 0.544f};
constexpr Color Ground{0.6f, 0.45f, 0.46f};

/// Cars and the like are hard to know from the front, so they show their side as well.
Quaternion TurnOf(const Mesh& mesh) {
    // A mesh 2 wide and 4 long is turned, as 4 is more than 2.4; one 3 long and 3 wide stays as it
    // is.
    const Vector3 size = mesh.GetBounds().size;
    return size.z > 1.2f * size.x ? Quaternion::Euler(0, -50, 0) : Quaternion();
}

Color Lit(const Mesh::Vertex& vertex, Quaternion turn) {
    const Color color = Mesh::UnpackColor(vertex.color);
    // Whatever glows keeps its own colour, without light or shade.
    if (vertex.normalAndGlow[3] > 0) return color;
    const Vector3 normal =
        turn * Vector3(vertex.normalAndGlow[0], vertex.normalAndGlow[1], vertex.normalAndGlow[2]) / 127;
    const float fromAbove = normal.y / 2 + 0.5f;
    const float fromSun = std::max(0.f, Dot(normal, ToSun));
    // Light adds up in linear colour, so the channel is raised to 2.2 first and brought back
    // afterwards. The cap matters for surfaces turned to the sun, which can get more than 1.
    const auto channel = [&](float Color::*part) {
        const float light = Lerp(Ground.*part, Sky.*part, fromAbove) + Sun.*part * fromSun;
        return std::min(1.f, std::pow(std::pow(color.*part, 2.2f) * light, 1 / 2.2f));
    };
    return {channel(&Color::r), channel(&Color::g), channel(&Color::b)};
}

/// Corners are in fine pixels, z towards the viewer, and sorted from the lowest.
struct ToyTriangle {
    std::array<Vector3, 3> corners;
    Pixel color;
};

/// The sum of the covered ones among some pixels.
struct PixelSum {
    void Add(Pixel pixel) {
        r += pixel.r;
        g += pixel.g;
        b += pixel.b;
        count += pixel.a != 0;
    }
    Pixel Mean(int alpha) const {
        // Half the count rounds to the nearest: 500 over 3 pixels gives 501 / 3 = 167. The count
        // of at least 1 avoids a division by zero when nothing was covered.
        const auto mean = [&](int sum) { return std::uint8_t((sum + count / 2) / std::max(count, 1)); };
        return {mean(r), mean(g), mean(b), std::uint8_t(alpha)};
    }

    int r = 0, g = 0, b = 0, count = 0;
};

/// Some rows of the fine picture, few enough for the processor's cache, in which triangles hide each other.
class ToyBand {
public:
    // Has to be a multiple of Fineness, so that no pixel of the picture lies across two bands.
    // These 48 rows make 16.
    static constexpr int Rows = 16 * Fineness;

    // `depths` takes its length from `colors`, which therefore has to be declared before it.
    explicit ToyBand(int width) : width(width), colors(std::size_t(width) * Rows), depths(colors.size()) {}

    // Has to come before the triangles of a band. Any real depth beats the lowest float, so the
    // first triangle to reach a pixel gets it.
    void MoveTo(int row) {
        firstRow = row;
        std::ranges::fill(colors, Pixel());
        std::ranges::fill(depths, std::numeric_limits<float>::lowest());
    }

    void Fill(const ToyTriangle& triangle) {
        const auto& [a, b, c] = triangle.corners;
        // The corners are sorted by height, so the first and the last tell whether the triangle
        // misses the band.
        if (c.y < float(firstRow) || a.y > float(firstRow + Rows)) return;
        const Vector3 normal = Cross(b - a, c - a);
        // Seen edge-on, a triangle covers nothing, and the slopes below would divide by zero.
        if (std::abs(normal.z) < 1e-6f) return;
        // How much the depth changes for a step right or up in the triangle's plane. The normal's
        // sign cancels out, so it doesn't matter that sorting has mixed up the corners' direction.
        const float slopeX = -normal.x / normal.z, slopeY = -normal.y / normal.z;
        const int endRow = std::min(PixelFrom(c.y), firstRow + Rows);
        for (int y = std::max(PixelFrom(a.y), firstRow); y < endRow; ++y) {
            const float height = float(y) + 0.5f;
            // The long edge from lowest to highest corner bounds each row on one side, one of the
            // two short ones on the other. A level edge is never asked: the heights lie from `a.y`
            // to below `c.y`, so the choice falls on the other short edge.
            const float one = EdgeAt(a, c, height), other = height < b.y ? EdgeAt(a, b, height) : EdgeAt(b, c, height);
            const int first = std::max(PixelFrom(std::min(one, other)), 0);
            const int end = std::min(PixelFrom(std::max(one, other)), width);
            const float firstDepth = a.z + slopeX * (float(first) + 0.5f - a.x) + slopeY * (height - a.y);
            const std::size_t at = std::size_t(y - firstRow) * width + first;
            FillSpan(&colors[at], &depths[at], end - first, triangle.color, firstDepth, slopeX);
        }
    }

    void ShrinkInto(Image& image) const {
        constexpr int Samples = Fineness * Fineness;
        // The last band may reach beyond the picture's upper edge.
        for (int y = firstRow / Fineness; y < std::min((firstRow + Rows) / Fineness, image.height); ++y) {
            for (int x = 0; x < image.width; ++x) {
                const Pixel* corner = &colors[std::size_t(y * Fineness - firstRow) * width + x * Fineness];
                PixelSum sum;
#pragma GCC unroll 9
                for (int i = 0; i < Samples; ++i) sum.Add(corner[i / Fineness * width + i % Fineness]);
                // The colour is the mean of the covered samples alone, and their share becomes the
                // alpha: 4 of 9 give (1020 + 4) / 9 = 113. An edge thus gets thinner but not
                // darker.
                if (sum.count > 0) image.At(x, y) = sum.Mean((255 * sum.count + Samples / 2) / Samples);
            }
        }
    }

private:
    /// The first whose middle isn't before that place.
    static int PixelFrom(float place) {
        // Rounds `place - 0.5` up, below zero as well: 3.2 gives 3, whose middle is 3.5, and 3.6
        // gives 4. Spans that meet at the same place share no pixel and leave no gap, since one
        // ends where the other starts.
        const int before = int(place - 0.5f);
        return before + (float(before) < place - 0.5f);
    }
    static float EdgeAt(Vector3 low, Vector3 high, float y) {
        return low.x + (high.x - low.x) * (y - low.y) / (high.y - low.y);
    }
    static void FillSpan(Pixel* colors, float* depths, int count, Pixel color, float firstDepth, float slope) {
        for (int i = 0; i < count; ++i) {
            const float depth = firstDepth + slope * float(i);
            // Larger is nearer. At equal depth the earlier triangle stays.
            if (depth <= depths[i]) continue;
            depths[i] = depth;
            colors[i] = color;
        }
    }

    int width;
    int firstRow = 0;
    std::vector<Pixel> colors;
    std::vector<float> depths;
};

/// Clear pixels get the colours' mean: what shows of them when the picture is scaled is no dark edge.
void TintClearPixels(Image& image) {
    PixelSum sum;
    for (const Pixel pixel : image.pixels) sum.Add(pixel);
    std::ranges::replace(image.pixels, Pixel(), sum.Mean(0));
}

/// What a picture needs of a mesh, for another thread to keep.
struct ToyModel {
    explicit ToyModel(const Mesh& mesh) : turn(TurnOf(mesh)), vertices(mesh.Vertices()) {
        for (const Mesh::Part& part : mesh.Parts()) {
            // The parts' indices are joined as they are, since they point into the one list of
            // vertices. Coarser details are left out.
            const Mesh::Range& range = part.ranges[std::size_t(MeshDetail::Full)];
            const auto first = mesh.Indices().begin() + range.first;
            indices.insert(indices.end(), first, first + range.count);
        }
    }

    Image Draw(int side) const;

    Quaternion turn;
    std::vector<Mesh::Vertex> vertices;
    std::vector<std::uint16_t> indices;
};

Image ToyModel::Draw(int side) const {
    std::vector<Vector3> places;
    for (const Mesh::Vertex& vertex : vertices) {
        const Vector3 place = turn * vertex.position;
        places.push_back({Dot(place, Right), Dot(place, Up), Dot(place, Near)});
    }
    // Without a vertex there is no first place to measure from, so the picture stays clear.
    if (places.empty()) return Image(side, side);

    Vector3 min = places.front(), max = places.front();
    for (const Vector3& place : places) {
        // Depth has no part in the fit: its bounds stay 0, so it is scaled but not shifted.
        min = {std::min(min.x, place.x), std::min(min.y, place.y), 0};
        max = {std::max(max.x, place.x), std::max(max.y, place.y), 0};
    }
    const float fineSide = float(side * Fineness);
    // Leaves one hundredth free on either side. For a side of 256 the fine grid is 768, and the
    // longer extent becomes 752.64.
    const float scale = fineSide * 0.98f / std::max(max.x - min.x, max.y - min.y);
    const Vector3 middle = (min + max) / 2;
    for (Vector3& place : places) place = (place - middle) * scale + Vector3(fineSide / 2, fineSide / 2, 0);

    std::vector<ToyTriangle> triangles;
    for (std::size_t i = 0; i < indices.size(); i += 3) {
        const std::uint16_t* corner = &indices[i];
        // The first corner's colour serves the whole triangle. It is worked out from the indices,
        // so sorting the corners afterwards doesn't touch it.
        triangles.push_back(
            {{places[corner[0]], places[corner[1]], places[corner[2]]}, Pixel(Lit(vertices[corner[0]], turn))});
        std::ranges::sort(triangles.back().corners, {}, &Vector3::y);
    }

    Image image(side, side);
    ToyBand band(side * Fineness);
    for (int row = 0; row < side * Fineness; row += ToyBand::Rows) {
        band.MoveTo(row);
        for (const ToyTriangle& triangle : triangles) band.Fill(triangle);
        band.ShrinkInto(image);
    }
    TintClearPixels(image);
    return image;
}

const AssetLoader toyLoader(".shape", &TypeOf<Sprite>, [](const std::filesystem::path& file) -> Asset* {
    constexpr int Side = 256;
    constexpr float Units = 48;  // as signs are
    // The file's place under the assets, without its ending, names the mesh to draw.
    const std::filesystem::path path = file.lexically_relative(Assets::Root()).replace_extension();
    const ToyModel model(*Assets::Load<Mesh>(path.generic_string()));
    Texture* texture = PaintedTexture::Create(file.stem().string(), Side, [model] { return model.Draw(Side); });
    // Makes the 256 pixels measure 48 units, so another Side would change the sharpness but not
    // the size.
    return Sprite::Create(*texture, {}, Sprite::StandardPixelsPerUnit * Side / Units);
});

}  // namespace

Image DrawToy(const Mesh& mesh, int side) {
    return ToyModel(mesh).Draw(side);
}

}  // namespace Engine
