/*
 * Converts between UTF-8 bytes and code points, one character at a time. The reader shortens the
 * caller's view, so calling it until the view is empty walks a whole text.
 */
#include "engine/base/Utf8.h"

namespace Engine {

char32_t TakeCharacter(std::string_view& text) {
    constexpr char32_t Invalid = 0xFFFD;
    const auto first = static_cast<unsigned char>(text.front());
    const std::size_t length = first < 0x80   ? 1
                               : first < 0xC2 ? 0
                               : first < 0xE0 ? 2
                               : first < 0xF0 ? 3
                               : first < 0xF5 ? 4
                                              : 0;
    if (length == 1) {
        text.remove_prefix(1);
        return first;
    }

    // The shift leaves the payload bits of the lead byte, and each following byte adds six: E2 82
    // AC gives 0x2, 0x82, then 0x20AC.
    char32_t character = first & (0x7F >> length);
    bool valid = length != 0 && length <= text.size();
    for (std::size_t i = 1; valid && i < length; ++i) {
        const auto next = static_cast<unsigned char>(text[i]);
        valid = (next & 0xC0) == 0x80;
        character = character << 6 | (next & 0x3F);
    }
    const bool isSurrogate = character >= 0xD800 && character < 0xE000;
    // Two-byte forms need no test, since the leads C0 and C1 already got length 0.
    const bool isTooLong = (length == 3 && character < 0x800) || (length == 4 && character < 0x10000);
    valid = valid && !isSurrogate && !isTooLong && character < 0x110000;
    // A broken sequence costs one byte only, so a good character right behind it is still found.
    text.remove_prefix(valid ? length : 1);
    return valid ? character : Invalid;
}

void AppendCharacter(std::string& text, char32_t character) {
    const auto append = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (character < 0x80) {
        append(character);
    } else if (character < 0x800) {
        // The lead byte carries the top bits, the next one the low six: 0x451 becomes D1 91.
        append(0xC0 | character >> 6);
        append(0x80 | (character & 0x3F));
    } else if (character < 0x10000) {
        append(0xE0 | character >> 12);
        append(0x80 | (character >> 6 & 0x3F));
        append(0x80 | (character & 0x3F));
    } else {
        append(0xF0 | character >> 18);
        append(0x80 | (character >> 12 & 0x3F));
        append(0x80 | (character >> 6 & 0x3F));
        append(0x80 | (character & 0x3F));
    }
}

}  // namespace Engine
