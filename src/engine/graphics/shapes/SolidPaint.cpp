/*
 * Makes paints of the texts in shapes. SolidPaint::Parse takes the marks off a text one after the
 * other, finds the colour of what is left and mixes it last; PaintsReader does this for single
 * texts, lists and lists of lists. Names go through Palette::Find, which asks the colours of the
 * innermost living OwnColors before the palette asset.
 */
#include "engine/graphics/shapes/SolidPaint.h"

#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/types/Json.h"

namespace Engine {

DEFINE_TYPE(Palette, BASES(Asset) FIELDS(colors))

namespace {

// Borrowed from the innermost living OwnColors, null when there is none.
const Palette::Colors* ownColors = nullptr;

constexpr Color Cream(1, 243 / 255.f, 220 / 255.f);
constexpr Color Ink(43 / 255.f, 35 / 255.f, 71 / 255.f);

bool Skip(std::string_view& text, std::string_view start) {
    if (!text.starts_with(start)) return false;
    text.remove_prefix(start.size());
    return true;
}

// Changes the colour alone: glow, night light and kind stay, so a missing face stays missing when
// it is mixed.
SolidPaint Mixed(SolidPaint paint, Color other, float share) {
    paint.color = Lerp(paint.color, other, share);
    return paint;
}

const Color* FindIn(const Palette::Colors& colors, std::string_view name) {
    const auto found = colors.find(name);
    return found == colors.end() ? nullptr : &found->second;
}

}  // namespace

// Keeps the address, not a copy, so `colors` has to outlive this. The set before it is remembered
// and put back at the end, which lets scopes nest.
Palette::OwnColors::OwnColors(const Colors& colors) : outer(std::exchange(ownColors, &colors)) {}

Palette::OwnColors::~OwnColors() {
    ownColors = outer;
}

const Color* Palette::Find(std::string_view name) {
    // Outer sets aren't asked. A shape within another knows the outer one's names only if they
    // were handed to it.
    if (const Color* own = ownColors ? FindIn(*ownColors, name) : nullptr) return own;
    const Palette* palette = Assets::Load<Palette>("Shapes/Palette");
    return palette ? FindIn(palette->colors, name) : nullptr;
}

SolidPaint SolidPaint::Light() const {
    return Mixed(*this, Cream, 0.34f);
}

SolidPaint SolidPaint::Dark() const {
    return Mixed(*this, Ink, 0.25f);
}

SolidPaint SolidPaint::Shaded() const {
    return Mixed(*this, Ink, 0.1f);
}

SolidPaint SolidPaint::Parse(std::string_view text) {
    // Only the whole text counts: "light none" would look for a colour called "none".
    if (text == "none") return {Kind::Missing};
    SolidPaint result{Kind::Plain};
    std::string_view name = text;
    const bool isLight = Skip(name, "light "), isDark = !isLight && Skip(name, "dark ");
    // The star goes first because it stands last: "glass!3*" is fine, but in "glass*!3" the star
    // would stay a part of the name.
    if (name.ends_with('*')) {
        result.shinesAtNight = true;
        name.remove_suffix(1);
    }
    if (const std::size_t mark = name.find('!'); mark != std::string_view::npos) {
        const std::string_view ninths = name.substr(mark + 1);
        // "hero!" gives a glow of 1 and "hero!3" gives 3 / 9, about 0.33; "hero!0" and "hero!12"
        // are refused.
        if (!ninths.empty() && (ninths.size() > 1 || ninths[0] < '1' || ninths[0] > '9'))
            throw DataError("'" + std::string(text) + "': behind '!' stands nothing, or 1 to 9");
        result.glow = ninths.empty() ? 1 : static_cast<float>(ninths[0] - '0') / 9;
        name = name.substr(0, mark);
    }
    if (name.starts_with('#')) {
        const auto color = Color::FromHtml(name);
        if (!color) throw DataError("'" + std::string(name) + "' is no colour such as #FF6A13");
        result.color = *color;
    } else {
        const Color* color = Palette::Find(name);
        if (!color) throw DataError("the palette has no '" + std::string(name) + "'");
        result.color = *color;
    }
    return isLight ? result.Light() : isDark ? result.Dark() : result;
}

SolidPaint Paints::At(std::size_t side) const {
    // No paints at all give an unset one, so that the caller's `Or` can fall back.
    if (rows.empty()) return {};
    // Starts again after the last: with three paints, side 3 takes the first. Of a list of lists,
    // this takes the first paint in each.
    return rows[side % rows.size()].front();
}

SolidPaint Paints::At(std::size_t ring, std::size_t side) const {
    if (rows.empty()) return {};
    const std::vector<SolidPaint>& row = rows[ring % rows.size()];
    // A row is never empty, or this would divide by zero: PaintsReader refuses empty lists, and
    // the constructor puts one paint in.
    return row[side % row.size()];
}

const TypeInfo& TypeTraits<SolidPaint>::Get() {
    static const TextForm form{
        .write = [](const void* value) { return static_cast<const SolidPaint*>(value)->color.ToHtml(); },
        .read = [](void* value, std::string_view text) { *static_cast<SolidPaint*>(value) = SolidPaint::Parse(text); },
    };
    static const TypeInfo type =
        Detail::MakeType<SolidPaint>("paint", TypeKind::Custom, [](TypeInfo& info) { info.textForm = &form; });
    return type;
}

class PaintsReader final : public JsonConverter {
public:
    JsonValue Write(const void*) const override { throw NotSupportedError("shapes are written by people"); }

    void Read(const JsonValue& json, void* value) const override {
        auto& rows = static_cast<Paints*>(value)->rows;
        rows.clear();
        if (!json.is_array()) {
            // One row with one cell, which `At` repeats for all rings and sides.
            rows.push_back({One(json)});
            return;
        }
        if (json.empty()) throw DataError("needs at least one colour");
        for (const JsonValue& part : json) {
            std::vector<SolidPaint>& row = rows.emplace_back();
            if (!part.is_array()) {
                row.push_back(One(part));
                continue;
            }
            if (part.empty()) throw DataError("needs at least one colour in each list");
            for (const JsonValue& cell : part) row.push_back(One(cell));
        }
    }

private:
    static SolidPaint One(const JsonValue& json) {
        if (!json.is_string()) throw DataError("expected a colour such as \"hero\" or \"#FF6A13\", or a list of them");
        return SolidPaint::Parse(json.get_ref<const std::string&>());
    }
};

const TypeInfo& TypeTraits<Paints>::Get() {
    // The type keeps this address, so the reader has to last as long as the type does.
    static const PaintsReader reader;
    static const TypeInfo type =
        Detail::MakeType<Paints>("paints", TypeKind::Custom, [](TypeInfo& info) { info.converter = &reader; });
    return type;
}

}  // namespace Engine
