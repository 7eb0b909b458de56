#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/math/Color.h"

namespace Engine {

/// The named colours of all shapes, `resources/Shapes/Palette`. Whoever changes one repaints the world.
class Palette final : public Asset {
    DECLARE_TYPE(Palette)
public:
    using Colors = std::map<std::string, Color, std::less<>>;

    /// Null for a name that it doesn't have, and without a palette.
    static const Color* Find(std::string_view name);

    /// Names of one shape's own, known as long as this lives. They win over the palette.
    class OwnColors {
    public:
        explicit OwnColors(const Colors& colors);
        ~OwnColors();
        OwnColors(const OwnColors&) = delete;
        OwnColors& operator=(const OwnColors&) = delete;

    private:
        const Colors* outer;
    };

private:
    Colors colors;
};

/// What one face wears.
struct SolidPaint {
    enum class Kind : std::uint8_t {
        Unset,    ///< the solid's own rule decides
        Missing,  ///< there is no such face
        Plain,
    };
    Kind kind = Kind::Unset;
    Color color;
    float glow = 0;              ///< 0 takes light and shade, 1 shines by itself
    bool shinesAtNight = false;  ///< as a lit window does

    /// Mixed towards cream, for trims; towards ink, for undersides.
    SolidPaint Light() const;
    SolidPaint Dark() const;
    /// Mixed towards ink by very little, for what hangs down from something.
    SolidPaint Shaded() const;
    SolidPaint Or(const SolidPaint& fallback) const { return kind == Kind::Unset ? fallback : *this; }

    /// "#FF6A13", or a name of the palette, "hero"; "light hero" and "dark hero" are mixed from it, "hero!" shines by
    /// itself, "hero!3" by three ninths, "glass*" is a window that somebody lights at night, and "none" leaves
    /// the face out. Raises DataError.
    static SolidPaint Parse(std::string_view text);
};

/// The paints of a solid's sides: "hero", or a list, one for each side, which starts again when it is over. A solid
/// made of rings takes a list of such lists, one for each ring.
class Paints {
public:
    Paints() = default;
    explicit Paints(const SolidPaint& paint) : rows{{paint}} {}

    SolidPaint At(std::size_t side) const;
    SolidPaint At(std::size_t ring, std::size_t side) const;

private:
    friend class PaintsReader;
    std::vector<std::vector<SolidPaint>> rows;
};

template <>
struct TypeTraits<SolidPaint> {
    static const TypeInfo& Get();
};
template <>
struct TypeTraits<Paints> {
    static const TypeInfo& Get();
};

}  // namespace Engine
