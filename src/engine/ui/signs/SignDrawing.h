#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/graphics/Image.h"
#include "engine/math/Vector2.h"

namespace Engine {

/// A sign of one colour on a grid of 48 × 48, written as text, one shape a line. y goes down from the upper edge.
///
///     polygon 24 7  42 23  6 23      its corners
///     box 20 5 8 12 1                left, upper edge, width, height, radius of the corners (0 when left out)
///     disc 24 24 12                  centre, radius
///     line 5 M24 14V24L31 29         thickness, then a path: M, L, H, V, C and round A as in SVG
///
/// `cut` before a shape takes it out of the others; `around 8` repeats it that often around the middle. Every shape but
/// a line is a little larger than written, with round corners. What follows `//` is for people.
class SignDrawing {
public:
    static constexpr float Grid = 48;

    /// Raises DataError with the line that it can't read.
    explicit SignDrawing(std::string_view source);

    /// White, with its shape in the alpha.
    Image Draw(int side) const;

private:
    struct Shape {
        /// How far a point is outside; negative inside.
        std::function<float(Vector2)> outside;
        bool isCut = false;
        int copies = 1;  ///< around the middle
    };
    static Shape ReadShape(std::string_view line);

    /// Raises each of the row's covers to what the shape covers of that pixel.
    static void CoverRow(const Shape& shape, float y, std::span<float> covers);

    std::vector<Shape> shapes;
};

}  // namespace Engine
