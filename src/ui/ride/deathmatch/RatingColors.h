#pragma once

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The colours of a table's rows, by their place.
struct RatingColors {
    struct ColorPair {
        REFLECT_RECORD(ColorPair, FIELDS(main, extra))

        Color main;
        Color extra;
    };
    REFLECT_RECORD(RatingColors, FIELDS(first, second, third, other))

    ColorPair first;
    ColorPair second;
    ColorPair third;
    ColorPair other;

    /// The leader has place 0.
    const ColorPair& Of(std::size_t place) const {
        return place == 0 ? first : place == 1 ? second : place == 2 ? third : other;
    }
};

}  // namespace Vrumble
