/*
 * Reads small drawings written as text, one shape to a line, and paints them as white sprites with
 * soft edges. ReadShape turns a line into a function that tells how far a point lies outside the
 * shape, negative inside; Draw asks these functions row by row through CoverRow. Shapes are
 * measured in units of Grid, whatever the size of the image. A DataError gains the line number and
 * then the file on its way out through the loader.
 */
#include "engine/ui/signs/SignDrawing.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <numbers>
#include <optional>
#include <span>

#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/graphics/PaintedTexture.h"
#include "engine/platform/Files.h"
#include "engine/ui/Sprite.h"

namespace Engine {
namespace {

using Path = std::vector<Vector2>;

// How much larger a shape is drawn than written, on every side.
constexpr float Growth = 0.9f;
// Taken off the distance, so an edge moves outwards by this many units: a disc of radius 10 is
// filled to 10.9 but cut out only to 10.4. Lines get neither.
constexpr float CutGrowth = 0.4f;
constexpr int StepsOfCurve = 16;

/// Takes words and numbers off a line.
class Words {
public:
    // Only views the text, which has to outlive this object and the words taken from it.
    explicit Words(std::string_view text) : text(text) {}

    std::string_view Word() {
        text = text.substr(std::min(text.find_first_not_of(' '), text.size()));
        const std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(word.size());
        return word;
    }

    std::optional<float> TryNumber() {
        text = text.substr(std::min(text.find_first_not_of(' '), text.size()));
        float number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc()) return std::nullopt;
        text.remove_prefix(end - text.data());
        return number;
    }
    float Number() {
        const std::optional<float> number = TryNumber();
        if (!number) throw DataError("a number is missing");
        return *number;
    }
    Vector2 Point() {
        const float x = Number();
        return {x, Number()};
    }

    /// The letter of a path's next step; 0 at the end.
    char Command() {
        text = text.substr(std::min(text.find_first_not_of(' '), text.size()));
        if (text.empty()) return 0;
        const char command = text.front();
        text.remove_prefix(1);
        return command;
    }

    void End() {
        if (!IsBlank(text)) throw DataError("\"" + std::string(Trim(text)) + "\" is too much");
    }

private:
    std::string_view text;
};

float DistanceToLine(Vector2 point, Vector2 from, Vector2 to) {
    const Vector2 way = to - from;
    const float length = way.SquaredLength();
    // The nearest point is held between the two ends; a line of no length counts as its one point.
    const float share = length > 0 ? std::clamp(Dot(point - from, way) / length, 0.f, 1.f) : 0;
    return Distance(point, from + way * share);
}

float OutsidePolygon(Vector2 point, std::span<const Vector2> corners) {
    float distance = SignDrawing::Grid * 2;
    bool isInside = false;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector2 a = corners[i];
        const Vector2 b = corners[(i + 1) % corners.size()];
        distance = std::min(distance, DistanceToLine(point, a, b));
        // Counts the edges crossed on the way to the right; an odd number means inside. The first
        // test leaves out level edges, so b.y - a.y is never zero in the division.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside ? -distance : distance;
}

float OutsideBox(Vector2 point, Vector2 middle, Vector2 half, float radius) {
    // Measured from the box shrunk by the radius, which is taken off again at the end. With half
    // 10 by 5 and no radius, a point 13 and 9 from the middle is 3 and 4 beyond, so 5 away.
    const Vector2 beyond{std::abs(point.x - middle.x) - half.x + radius,
                         std::abs(point.y - middle.y) - half.y + radius};
    const Vector2 positive{std::max(beyond.x, 0.f), std::max(beyond.y, 0.f)};
    return std::min(std::max(beyond.x, beyond.y), 0.f) + positive.Length() - radius;
}

/// Along a circle of that radius. The flags choose one of the four arcs that lead there.
void AddArc(Path& path, Vector2 to, float radius, bool isLong, bool isClockwise) {
    const Vector2 from = path.back();
    const Vector2 half = (from - to) / 2;
    // The center lies on the perpendicular through the chord's middle: radius 5 with ends 6 apart
    // gives 25 / 9 - 1 = 16 / 9, root 4 / 3, times the half chord of 3 makes 4. A radius too small
    // for the chord gives a half circle around its middle, and ends that coincide don't divide by
    // zero.
    const float rest = radius * radius / std::max(half.SquaredLength(), 1e-6f) - 1;
    const float away = std::sqrt(std::max(rest, 0.f)) * (isLong == isClockwise ? -1.f : 1.f);
    const Vector2 center = Vector2(half.y, -half.x) * away + (from + to) / 2;
    const float begin = std::atan2(from.y - center.y, from.x - center.x);
    float turn = std::atan2(to.y - center.y, to.x - center.x) - begin;
    constexpr float Circle = 2 * std::numbers::pi_v<float>;
    // With isClockwise the angle has to grow, without it to shrink; the plain difference may point
    // the other way.
    if (isClockwise && turn < 0) turn += Circle;
    if (!isClockwise && turn > 0) turn -= Circle;
    // Measured rather than taken from radius, so the arc ends at its goal even when the radius was
    // too small.
    const float reach = Distance(from, center);
    for (int step = 1; step <= StepsOfCurve; ++step) {
        const float angle = begin + turn * float(step) / StepsOfCurve;
        path.push_back(center + Vector2(std::cos(angle), std::sin(angle)) * reach);
    }
}

void AddCurve(Path& path, Vector2 a, Vector2 b, Vector2 to) {
    const Vector2 from = path.back();
    for (int step = 1; step <= StepsOfCurve; ++step) {
        const float t = float(step) / StepsOfCurve, s = 1 - t;
        path.push_back(from * (s * s * s) + a * (3 * s * s * t) + b * (3 * s * t * t) + to * (t * t * t));
    }
}

std::vector<Path> ReadPaths(Words& words) {
    std::vector<Path> paths;
    // Each step needs its own letter: L 5 5 9 9 fails at the second pair, because the 9 is read as
    // a letter.
    while (const char command = words.Command()) {
        if (command == 'M') {
            paths.push_back({words.Point()});
            continue;
        }
        if (paths.empty()) throw DataError("a path begins with M");
        Path& path = paths.back();
        const Vector2 from = path.back();
        if (command == 'L') {
            path.push_back(words.Point());
        } else if (command == 'H') {
            path.push_back({words.Number(), from.y});
        } else if (command == 'V') {
            path.push_back({from.x, words.Number()});
        } else if (command == 'C') {
            // Read in statements of their own, because the order in which arguments are evaluated
            // isn't fixed.
            const Vector2 a = words.Point();
            const Vector2 b = words.Point();
            AddCurve(path, a, b, words.Point());
        } else if (command == 'A') {
            const float radius = words.Point().x;
            words.Number();  // how the ellipse is turned, which doesn't matter to a circle
            const bool isLong = words.Number() != 0;
            const bool isClockwise = words.Number() != 0;
            AddArc(path, words.Point(), radius, isLong, isClockwise);
        } else {
            throw DataError(std::string("a path has no '") + command + "'");
        }
    }
    return paths;
}

Vector2 TurnedAroundMiddle(Vector2 point, float turns) {
    constexpr Vector2 Middle{SignDrawing::Grid / 2, SignDrawing::Grid / 2};
    const float angle = turns * 2 * std::numbers::pi_v<float>;
    const Vector2 arm = point - Middle;
    return Middle + Vector2(arm.x * std::cos(angle) - arm.y * std::sin(angle),
                            arm.x * std::sin(angle) + arm.y * std::cos(angle));
}

const AssetLoader signLoader(".sign", &TypeOf<Sprite>, [](const std::filesystem::path& file) -> Asset* {
    // Twice as fine as its grid, with smaller versions for small signs.
    constexpr int Side = 128;
    try {
        const SignDrawing sign(Files::Read(file).value_or(""));
        // The lambda holds its own copy of the sign, so it can still paint after this function has
        // returned.
        Texture* texture = PaintedTexture::Create(file.stem().string(), Side, [sign] { return sign.Draw(Side); });
        // Side cancels out, so a finer image doesn't make the sprite larger.
        return Sprite::Create(*texture, {}, Sprite::StandardPixelsPerUnit * Side / SignDrawing::Grid);
    } catch (const DataError& error) {
        throw DataError(file.lexically_relative(Assets::Root()).generic_string() + ", " + error.what());
    }
});

}  // namespace

SignDrawing::SignDrawing(std::string_view source) {
    int number = 0;
    for (std::string& line : Split(source, "\n")) {
        // Counted before blank lines are skipped, so the number matches the file.
        ++number;
        line.resize(std::min(line.find("//"), line.size()));
        if (IsBlank(line)) continue;
        try {
            shapes.push_back(ReadShape(Trim(line)));
        } catch (const DataError& error) {
            throw DataError("line " + std::to_string(number) + ": " + error.what());
        }
    }
}

// The words come in a fixed order: cut, around with its count, the kind, then its numbers. The
// stored functions capture by value, as the locals they use don't outlive the call.
SignDrawing::Shape SignDrawing::ReadShape(std::string_view line) {
    Shape shape;
    Words words(line);
    std::string_view kind = words.Word();
    if (kind == "cut") {
        shape.isCut = true;
        kind = words.Word();
    }
    if (kind == "around") {
        shape.copies = static_cast<int>(words.Number());
        if (shape.copies < 1 || shape.copies > 100) throw DataError("it can be repeated 1 to 100 times");
        kind = words.Word();
    }
    const float growth = shape.isCut ? CutGrowth : Growth;
    if (kind == "polygon") {
        Path corners;
        while (const std::optional<float> x = words.TryNumber()) corners.push_back({*x, words.Number()});
        if (corners.size() < 3) throw DataError("a polygon has at least three corners");
        shape.outside = [=](Vector2 point) { return OutsidePolygon(point, corners) - growth; };
    } else if (kind == "box") {
        const Vector2 corner = words.Point();
        const Vector2 half = words.Point() / 2;
        const float radius = words.TryNumber().value_or(0);
        shape.outside = [=](Vector2 point) { return OutsideBox(point, corner + half, half, radius) - growth; };
    } else if (kind == "disc") {
        const Vector2 center = words.Point();
        const float radius = words.Number();
        shape.outside = [=](Vector2 point) { return Distance(point, center) - radius - growth; };
    } else if (kind == "line") {
        // Lines keep the width they are written with. A path with a lone M has no stretch and
        // draws nothing.
        const float half = words.Number() / 2;
        const std::vector<Path> paths = ReadPaths(words);
        shape.outside = [=](Vector2 point) {
            float distance = Grid * 2;
            for (const Path& path : paths)
                for (std::size_t i = 1; i < path.size(); ++i)
                    distance = std::min(distance, DistanceToLine(point, path[i - 1], path[i]));
            return distance - half;
        };
    } else {
        throw DataError("there is no shape \"" + std::string(kind) + '"');
    }
    words.End();
    return shape;
}

void SignDrawing::CoverRow(const Shape& shape, float y, std::span<float> covers) {
    const int side = static_cast<int>(covers.size());
    const float pixel = Grid / float(side);
    for (int copy = 0; copy < shape.copies; ++copy) {
        for (int x = 0; x < side;) {
            const Vector2 point{(float(x) + 0.5f) * pixel, y};
            // The point is turned instead of the shape; as the copies are spread evenly round the
            // circle, the result is the same.
            const Vector2 place = copy == 0 ? point : TurnedAroundMiddle(point, float(copy) / float(shape.copies));
            const float outside = shape.outside(place) / pixel;
            // A pixel whose middle lies on the edge is half covered; half a pixel further in or
            // out it is full or empty.
            const float cover = std::clamp(0.5f - outside, 0.f, 1.f);
            // Nothing changes before the edge is reached, and that is no nearer in any direction.
            const int end = std::min(side, x + std::max(1, static_cast<int>(std::abs(outside) + 0.49f)));
            // From 10.2 pixels out this fills 10 at once: the last is 9 further on, at least 1.2
            // out, and still empty. That holds only while outside never gives more than the true
            // distance to the edge.
            for (; x < end; ++x) covers[x] = std::max(covers[x], cover);
        }
    }
}

Image SignDrawing::Draw(int side) const {
    Image image(side, side);
    const float pixel = Grid / float(side);
    std::vector<float> filled, cut;
    for (int y = 0; y < side; ++y) {
        // Kept apart so that a cut takes from all shapes, those of later lines too.
        filled.assign(side, 0);
        cut.assign(side, 0);
        for (const Shape& shape : shapes) CoverRow(shape, Grid - (float(y) + 0.5f) * pixel, shape.isCut ? cut : filled);
        for (int x = 0; x < side; ++x) {
            // A fill of 1 with a cut of 0.25 leaves 0.75, stored as 191; the added 0.5 rounds.
            const float cover = std::min(filled[x], 1 - cut[x]);
            image.At(x, y) = Pixel(255, 255, 255, static_cast<std::uint8_t>(cover * 255 + 0.5f));
        }
    }
    return image;
}

}  // namespace Engine
