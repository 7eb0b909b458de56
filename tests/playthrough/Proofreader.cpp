/*
 * Looks through the drawn texts of the scene and sorts what it finds by how sure it is. Wrong
 * content, found by FaultOf, is an error; a doubtful layout, found by MisfitOf and
 * RunIntoEachOther, is just printed for somebody to look at. The layout checks work in screen
 * pixels, so texts on a canvas in the world are checked for their content alone.
 */
#include "Proofreader.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <regex>
#include <vector>

#include "Sight.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/TextField.h"

namespace Vrumble::Proofreader {

namespace {

// The tolerance counts sideways only. If one line ends at 100, a neighbour that begins at 97
// passes, and one that begins at 95 overlaps.
bool Overlap(const Rect& a, const Rect& b) {
    constexpr float Touch = 4;  // pixels that neighbours in a line may share
    return a.min.x + Touch < b.Max().x && b.min.x + Touch < a.Max().x && a.min.y < b.Max().y && b.min.y < a.Max().y;
}

/// What the capitals of each line cover, in pixels.
std::vector<Rect> InkOf(const Text& text) {
    // A line of size 40 counts as 28 high, so closely set lines don't seem to touch.
    constexpr float CapitalHeight = 0.7f;
    const auto onScreen = [&](Vector2 point) {
        const Vector3 place = text.GetTransform().ToWorld({point.x, point.y, 0});
        return Vector2(place.x, place.y);
    };
    std::vector<Rect> ink;
    for (const TextLayout::Line& line : text.GetLayout().Lines())
        if (line.width > 0)
            ink.push_back(Rect::Between(onScreen(line.place),
                                        onScreen(line.place + Vector2(line.width, line.size * CapitalHeight))));
    return ink;
}

// Begins with the text's own rectangle and climbs to the root; one that clips is enough.
bool IsScrolled(const Text& text) {
    for (const RectTransform* rect = &text.GetRectTransform(); rect; rect = rect->ParentRect())
        if (rect->parts.clip) return true;
    return false;
}

/// Null for a text that can be read.
const char* FaultOf(const Text& text) {
    // A key must be the whole text, such as menu.shop, while a blank such as {0} or {1:N0} is
    // found anywhere in it.
    static const std::regex key(R"([a-z_]{3,}(\.[A-Za-z_]\w+)+)"), blank(R"(\{\d[^}]*\})");
    if (std::regex_match(text.GetText(), key)) return "shows its key";
    if (std::regex_search(text.GetText(), blank)) return "isn't filled in";
    // Glyph 0 is what a font gives for a letter it doesn't have.
    for (const TextLayout::Sign& sign : text.GetLayout().Signs())
        if (sign.glyph == 0) return "has a letter that the font lacks";
    return nullptr;
}

/// Null for a text that fits.
const char* MisfitOf(const Text& text) {
    if (text.Owner().GetInParents<TextField>()) return nullptr;  // it scrolls
    const Vector2 box = text.GetRectTransform().Size();
    const std::vector<TextLayout::Line>& lines = text.GetLayout().Lines();
    // Half a letter's height is tolerated: at size 40, a box 50 high may hold lines up to 70.
    if (lines.size() > 1 && text.TextHeight() > box.y + text.FontSize() / 2) return "is higher than its box";
    // Looks at the sign before each new line, which must be a space, a line break or a hyphen. In
    // "tow truck" a line may begin at 4, but not at 6. Texts with markup are left out, as their
    // tags would shift the positions.
    for (std::size_t i = 1; i < lines.size() && text.GetText().find('<') == std::string::npos; ++i)
        if (text.GetText().find_first_of(" \n-", lines[i].begin - 1) != lines[i].begin - 1)
            return "is broken inside a word";
    const Rect screen({0, 0}, {float(Display::Width()), float(Display::Height())});
    // Reports a line with one corner on the screen and the other off it. With both corners off it
    // isn't reported.
    for (const Rect& line : InkOf(text))
        if (!IsScrolled(text) && screen.Contains(line.min) != screen.Contains(line.Max())) return "leaves the screen";
    return nullptr;
}

// Texts on different canvases may lie over each other, and so may a clipped text and one outside
// the clipping.
bool RunIntoEachOther(const Text& a, const Text& b) {
    if (Canvas::Of(a.GetTransform()) != Canvas::Of(b.GetTransform()) || IsScrolled(a) != IsScrolled(b)) return false;
    for (const Rect& line : InkOf(a))
        if (std::ranges::any_of(InkOf(b), [&](const Rect& other) { return Overlap(line, other); })) return true;
    return false;
}

}  // namespace

void ReadScreen(const std::string& picture) {
    std::vector<const Text*> read;
    for (const Text* text : Scenes::FindAll<Text>()) {
        if (text->GetText().empty() || !Sight::IsDrawn(*text)) continue;
        const std::string which = Format("{0}: {1}/{2} \"{3}\" ", picture, text->GetTransform().Parent()->Name(),
                                         text->Name(), text->GetText().substr(0, 120));
        if (const char* fault = FaultOf(*text)) Console::Error(which + fault);
        if (Canvas::Of(text->GetTransform())->Space() == CanvasSpace::World) continue;
        if (const char* misfit = MisfitOf(*text)) std::printf("look at %s%s\n", which.c_str(), misfit);
        // Compares with earlier texts only, so a pair is reported once.
        for (const Text* other : read)
            if (RunIntoEachOther(*text, *other))
                std::printf("look at %sruns into \"%s\"\n", which.c_str(), other->GetText().c_str());
        read.push_back(text);
    }
}

}  // namespace Vrumble::Proofreader
