/*
 * Finishes a car's photograph pixel by pixel: alpha, outline, fog and label, or a redrawing as a
 * blueprint. MakeBlueprint returns a new image, while the other steps change the photo in place.
 * SeparateAlpha takes colours multiplied by alpha and leaves plain ones, which the other steps
 * expect, so it goes first and only once. Row 0 is the bottom of the picture.
 */
#include "vehicles/catalogue/icons/PhotoFinish.h"

#include <algorithm>
#include <cmath>

#include "engine/math/Numbers.h"
#include "engine/math/Vector3.h"

namespace Vrumble::PhotoFinish {
namespace {

/// What is seen of `lower` under `upper`, both plain colours.
Pixel Over(Pixel upper, Pixel lower) {
    const Color top(upper), bottom(lower);
    // Alpha 0.5 over alpha 0.5 gives 0.5 + 0.5 * 0.5 = 0.75, and the colours then count 2/3 and
    // 1/3.
    const float alpha = top.a + bottom.a * (1 - top.a);
    if (alpha <= 0) return lower;
    const auto mix = [&](float a, float b) { return (a * top.a + b * bottom.a * (1 - top.a)) / alpha; };
    return Pixel(Color(mix(top.r, bottom.r), mix(top.g, bottom.g), mix(top.b, bottom.b), alpha));
}

constexpr int LabelShrink = 2;

/// The mean of the pixels that become one.
Pixel Mean(const Image& image, int left, int low) {
    // Colours are weighted by alpha, so clear pixels don't tint the mean: one opaque white pixel
    // among three clear ones gives white at alpha 1/4.
    Color sum(0, 0, 0, 0);
    for (int y = low; y < low + LabelShrink; ++y) {
        for (int x = left; x < left + LabelShrink; ++x) {
            const Color color(image.At(x, y));
            sum = {sum.r + color.r * color.a, sum.g + color.g * color.a, sum.b + color.b * color.a, sum.a + color.a};
        }
    }
    if (sum.a <= 0) return {};
    return Pixel(Color(sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / (LabelShrink * LabelShrink)));
}

}  // namespace

void SeparateAlpha(Image& photo) {
    float red = 0, green = 0, blue = 0, alpha = 0;
    for (Pixel& pixel : photo.pixels) {
        // Division by alpha is impossible here; these pixels get their colour below.
        if (pixel.a == 0) continue;
        const Color color(pixel);
        red += color.r, green += color.g, blue += color.b, alpha += color.a;
        // Red 0.25 at alpha 0.5 becomes 0.5. Rounding to bytes can leave a colour just above its
        // alpha, hence the cap at 1.
        const auto divide = [&](float value) { return std::min(1.f, value / color.a); };
        pixel = Pixel(Color(divide(color.r), divide(color.g), divide(color.b), color.a));
    }
    if (alpha <= 0) return;
    // Clear pixels take the photo's mean colour, so that smoothing or scaling doesn't draw a
    // foreign colour into the car's edge.
    const Pixel clear(Color(red / alpha, green / alpha, blue / alpha, 0));
    std::ranges::replace_if(
        photo.pixels, [](Pixel pixel) { return pixel.a == 0; }, clear);
}

void AddOutline(Image& photo, Color color, int width) {
    // Gathered apart from the photo, because a line drawn at once would be taken for new edges.
    std::vector<float> line(photo.pixels.size());  // its alpha
    const auto each = [&](int x, int y, int reach, auto&& visit) {
        for (int atY = std::max(y - reach, 0); atY <= std::min(y + reach, photo.height - 1); ++atY)
            for (int atX = std::max(x - reach, 0); atX <= std::min(x + reach, photo.width - 1); ++atX) visit(atX, atY);
    };
    for (int y = 0; y < photo.height; ++y) {
        for (int x = 0; x < photo.width; ++x) {
            const std::uint8_t alpha = photo.At(x, y).a;
            bool isEdge = false;
            // The pixel itself counts too, so a half-clear one is an edge. Places outside the
            // image don't count, so a car cut off by the border gets no edge there.
            if (alpha > 0) each(x, y, 1, [&](int atX, int atY) { isEdge |= photo.At(atX, atY).a < 255; });
            if (!isEdge) continue;  // what lies further inside is nearer to nothing
            each(x, y, width, [&](int atX, int atY) {
                // With width 2, a distance of 1 gives 1.5, cut to 1; a distance of 2 gives 0.5;
                // from 2.5 on there is nothing.
                const float inside = float(width) + 0.5f - std::hypot(float(atX - x), float(atY - y));
                float& strongest = line[std::size_t(atY) * std::size_t(photo.width) + std::size_t(atX)];
                strongest = std::max(strongest, std::clamp(inside, 0.f, 1.f) * float(alpha) / 255);
            });
        }
    }
    // The line lies under the photo, so opaque pixels keep their colour.
    for (std::size_t i = 0; i < line.size(); ++i)
        if (line[i] > 0)
            photo.pixels[i] = Over(photo.pixels[i], Pixel(Color(color.r, color.g, color.b, color.a * line[i])));
}

void AddFog(Image& photo, Color color) {
    const int top = photo.height / 2;
    for (int y = 0; y < top; ++y) {
        // With top 128, row 0 gets the whole of color.a, row 64 half of it and row 127 only 1/128.
        // A photo one pixel high has top 0 and never gets here.
        const float thickness = color.a * float(top - y) / float(top);
        for (int x = 0; x < photo.width; ++x) {
            Pixel& pixel = photo.At(x, y);
            const Color before(pixel);
            pixel = Pixel(Color(Lerp(before.r, color.r, thickness), Lerp(before.g, color.g, thickness),
                                Lerp(before.b, color.b, thickness), before.a));
        }
    }
}

void AddLabel(Image& photo, const Image& label) {
    // A label 64 wide covers 32 pixels. The division drops an odd last row or column, so Mean
    // stays inside the label.
    for (int y = 0; y < std::min(label.height / LabelShrink, photo.height); ++y)
        for (int x = 0; x < std::min(label.width / LabelShrink, photo.width); ++x)
            photo.At(x, y) = Over(Mean(label, LabelShrink * x, LabelShrink * y), photo.At(x, y));
}

Image MakeBlueprint(const Image& photo, Color paper, Color ink) {
    constexpr float Corner = 0.09f, Contrast = 4;  // the paper's corner in widths; a fourth of all light is a full line
    // 256 pixels give a reach of 2. Below 128 the division gives 0, which would compare a pixel
    // with itself, so 1 is the least.
    const int size = photo.width, reach = std::max(1, size / 128);
    const float radius = Corner * float(size);
    // Places beyond the border repeat its nearest pixel. Clear pixels count as black whatever
    // their colour, so a bright car's silhouette becomes a line too.
    const auto at = [&](int x, int y) {
        const Color color(photo.At(std::clamp(x, 0, size - 1), std::clamp(y, 0, photo.height - 1)));
        return Vector3(color.r, color.g, color.b) * color.a;
    };
    Image sheet(size, photo.height);
    for (int y = 0; y < photo.height; ++y) {
        for (int x = 0; x < size; ++x) {
            const float step = std::max((at(x + reach, y) - at(x - reach, y)).Length(),
                                        (at(x, y + reach) - at(x, y - reach)).Length());
            // Steps up to 0.075 stay plain paper, since 0.075 * 4 - 0.3 = 0, and from 0.325 on the
            // ink is full.
            const Color color = Lerp(paper, ink, std::clamp(step * Contrast - 0.3f, 0.f, 1.f));
            const float outX = std::max({radius - float(x), float(x) - (float(size) - radius), 0.f});
            const float outY = std::max({radius - float(y), float(y) - (float(photo.height) - radius), 0.f});
            // Rounds the corners: with size 200 the radius is 18, and pixel (0, 0) lies about 25.5
            // from the corner's centre, so its alpha is 0.
            const float alpha = std::clamp(radius - std::hypot(outX, outY) + 0.5f, 0.f, 1.f);
            sheet.At(x, y) = Pixel(Color(color.r, color.g, color.b, alpha));
        }
    }
    return sheet;
}

}  // namespace Vrumble::PhotoFinish
