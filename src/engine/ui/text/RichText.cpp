/*
 * Splits a text with tags into its plain letters and the runs that say how they look. Parse walks
 * from one '<' to the next, and OpenTags decides whether what follows is a tag and keeps what is
 * open. A tag that it refuses stays in the text as written.
 */
#include "engine/ui/text/RichText.h"

#include <algorithm>
#include <charconv>

namespace Engine {
namespace {

constexpr struct {
    std::string_view name;
    Color color;
} NamedColors[] = {
    {"black", {0, 0, 0}},      {"blue", {0, 0, 1}},  {"cyan", {0, 1, 1}},   {"gray", {0.5f, 0.5f, 0.5f}},
    {"green", {0, 0.5f, 0}},   {"lime", {0, 1, 0}},  {"red", {1, 0, 0}},    {"magenta", {1, 0, 1}},
    {"orange", {1, 0.65f, 0}}, {"white", {1, 1, 1}}, {"yellow", {1, 1, 0}},
};

std::optional<Color> ReadColor(std::string_view text) {
    if (text.starts_with('#')) return Color::FromHtml(text);
    const auto named = std::ranges::find(NamedColors, text, [](const auto& each) { return each.name; });
    if (named == std::end(NamedColors)) return std::nullopt;
    return named->color;
}

// The whole text must be a number: `20px` stops early and is refused. The negated range also
// catches NaN, which compares false with everything.
std::optional<float> ReadSize(std::string_view text) {
    float size = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, size);
    if (error != std::errc() || stop != end || !(size > 0 && size < 1000)) return std::nullopt;
    return size;
}

/// The tags that are open at one place, innermost last.
class OpenTags {
public:
    /// False when it is no tag of ours, or closes one that isn't open.
    bool Take(std::string_view tag) {
        // Colours and sizes have stacks of their own, so tags that cross, as in
        // `<color=red><size=40></color></size>`, still close the right one.
        if (tag == "/color") return Close(colors);
        if (tag == "/size") return Close(sizes);
        if (tag.starts_with("color=")) return Open(colors, ReadColor(tag.substr(6)));
        if (tag.starts_with("size=")) return Open(sizes, ReadSize(tag.substr(5)));
        return false;
    }

    RichText::Run RunFrom(std::size_t begin) const {
        RichText::Run run{.begin = begin};
        if (!colors.empty()) run.color = colors.back();
        if (!sizes.empty()) run.size = sizes.back();
        return run;
    }

private:
    template <class T>
    static bool Open(std::vector<T>& open, const std::optional<T>& value) {
        // A value that can't be read opens nothing, and the false makes Parse keep the tag as
        // text.
        if (value) open.push_back(*value);
        return value.has_value();
    }
    template <class T>
    static bool Close(std::vector<T>& open) {
        if (open.empty()) return false;
        open.pop_back();
        return true;
    }

    std::vector<Color> colors;
    std::vector<float> sizes;
};

}  // namespace

RichText RichText::Parse(std::string_view text) {
    RichText rich;
    rich.runs.emplace_back();
    OpenTags open;
    while (!text.empty()) {
        const std::size_t next = text.find('<');
        rich.plain += text.substr(0, next);
        if (next == std::string_view::npos) break;
        text.remove_prefix(next);
        const std::size_t end = text.find('>');
        if (end != std::string_view::npos && open.Take(text.substr(1, end - 1))) {
            const Run run = open.RunFrom(rich.plain.size());
            // Tags side by side begin at the same byte. A run holds the full state, so the later
            // one replaces the earlier, and begins keep rising without empty runs.
            if (rich.runs.back().begin == run.begin) {
                rich.runs.back() = run;
            } else {
                rich.runs.push_back(run);
            }
            text.remove_prefix(end + 1);
        } else {
            // Just the '<' becomes text, and the search goes on right behind it. In `a < b
            // <size=20>` the first try reads up to the only '>' and fails, but the tag is still
            // found afterwards.
            rich.plain += '<';
            text.remove_prefix(1);
        }
    }
    return rich;
}

}  // namespace Engine
