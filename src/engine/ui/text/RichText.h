#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math/Color.h"

namespace Engine {

/// A text taken apart from its tags: `<color=#RRGGBB>`, `<color=#RRGGBBAA>` or a colour's name, `<size=n>`, each up to
/// its closing tag. Any other tag is text.
struct RichText {
    /// A stretch that looks the same all along.
    struct Run {
        std::size_t begin = 0;  ///< byte of `plain`; the run ends where the next one begins
        std::optional<Color> color;
        std::optional<float> size;
    };

    std::string plain;
    std::vector<Run> runs;  ///< at least one

    static RichText Parse(std::string_view text);
};

}  // namespace Engine
