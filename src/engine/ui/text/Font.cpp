/*
 * Turns characters into glyph measures and grey pixel pictures with FreeType. Font::Of makes the
 * font of a weight when it is first asked for and keeps it, so its references stay good. Find
 * measures without scale and remembers the result, while Draw sets the pixel size and renders.
 * Both change the one Face behind a const Font, so calls on the same font must not overlap.
 */
#include "engine/ui/text/Font.h"

#include <ft2build.h>

#include <array>
#include <filesystem>
#include <unordered_map>

#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_MULTIPLE_MASTERS_H

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

// One library serves both weights. When the start fails, the throw leaves the static unset, and
// the next call tries again.
FT_Library FreeType() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (::FT_Init_FreeType(&made) != 0) throw NotSupportedError("can't draw texts");
        return made;
    }();
    return library;
}

/// Systems install one file for each weight, or one for all of them. The game's own copy comes first.
std::filesystem::path FindFile(FontWeight weight) {
    const char* const single = weight == FontWeight::Bold ? "Cantarell-Bold.otf" : "Cantarell-ExtraBold.otf";
    // The folder counts before the kind of file: a variable font in the game's folder wins over a
    // single weight of the system.
    for (const std::filesystem::path& folder :
         {Assets::Root() / "Fonts", std::filesystem::path("/usr/share/fonts/opentype/cantarell")})
        for (const char* name : {single, "Cantarell-VF.otf"})
            if (std::filesystem::exists(folder / name)) return folder / name;
    throw NotSupportedError("the font Cantarell isn't installed (package fonts-cantarell)");
}

}  // namespace

struct Font::Face {
    FT_Face drawing = nullptr;
    std::unordered_map<char32_t, Glyph> glyphs;  ///< those measured so far
    int pixelsHigh = 0;                          ///< that `drawing` is set to
};

const Font& Font::Of(FontWeight weight) {
    static FirstUse<std::array<std::unique_ptr<Font>, 2>> fonts;
    std::unique_ptr<Font>& font = fonts->at(static_cast<std::size_t>(weight));
    if (!font) font.reset(new Font(weight));
    return *font;
}

Font::Font(FontWeight weight) : face(std::make_unique<Face>()) {
    const std::filesystem::path file = FindFile(weight);
    if (::FT_New_Face(FreeType(), file.c_str(), 0, &face->drawing) != 0)
        throw NotSupportedError(file.string() + " is no font");
    // Its only axis, in 16.16 fixed point. A file of one weight has none.
    FT_Fixed thickness = (weight == FontWeight::Bold ? 700 : 800) << 16;
    // A file of one weight skips the call and keeps the weight that FindFile chose by its name.
    if (FT_HAS_MULTIPLE_MASTERS(face->drawing) && ::FT_Set_Var_Design_Coordinates(face->drawing, 1, &thickness) != 0)
        throw NotSupportedError(file.string() + " has no such weight");
}

Font::~Font() {
    ::FT_Done_Face(face->drawing);
}

Font::Glyph Font::Find(char32_t character) const {
    const auto [place, isNew] = face->glyphs.try_emplace(character);
    if (isNew) {
        const FT_UInt index = ::FT_Get_Char_Index(face->drawing, character);
        // Without scale the advance comes in font units: 600 in an em of 1000 gives 0.6 of the
        // text's size. It stays 0 when FreeType can't tell.
        FT_Fixed advance = 0;
        ::FT_Get_Advance(face->drawing, index, FT_LOAD_NO_SCALE, &advance);
        place->second = {index, float(advance) / float(face->drawing->units_per_EM)};
    }
    return place->second;
}

Font::Picture Font::Draw(std::uint32_t glyph, int pixelsHigh) const {
    // The size is set again just when it changes. It starts at 0, so the first picture sets it
    // too.
    if (std::exchange(face->pixelsHigh, pixelsHigh) != pixelsHigh)
        ::FT_Set_Pixel_Sizes(face->drawing, 0, static_cast<unsigned>(pixelsHigh));
    // Without hinting the shapes keep the proportions that Find measured. A glyph that fails gives
    // an empty picture.
    if (::FT_Load_Glyph(face->drawing, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING) != 0) return {};
    const FT_GlyphSlot slot = face->drawing->glyph;
    const FT_Bitmap& bitmap = slot->bitmap;
    Picture picture{
        static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), slot->bitmap_left, slot->bitmap_top, {}};
    picture.pixels.reserve(static_cast<std::size_t>(picture.width) * picture.height);
    for (int row = 0; row < picture.height; ++row) {
        // Rows in FreeType's bitmap may be padded, so they are `pitch` bytes apart and get packed
        // here one by one.
        const unsigned char* start = bitmap.buffer + row * bitmap.pitch;
        picture.pixels.insert(picture.pixels.end(), start, start + picture.width);
    }
    return picture;
}

}  // namespace Engine
