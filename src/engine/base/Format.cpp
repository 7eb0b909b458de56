/*
 * Fills the numbered places of a text. FormatList walks the format once, copies plain characters
 * and has the chosen argument write itself: numbers through ToText, objects through the function
 * stored beside their address. Arguments only refer to their values, which must still be alive
 * then.
 */
#include "engine/base/Format.h"

#include "engine/base/Error.h"

namespace Engine {

std::string FormatArgument::Write(std::string_view pattern) const {
    // A pattern has no effect on text.
    if (const auto* text = std::get_if<std::string_view>(&value)) return std::string(*text);
    if (const auto* number = std::get_if<Number>(&value)) return ToText(*number, pattern);
    const Writer& writer = std::get<Writer>(value);
    return writer.write(writer.object, pattern);
}

std::string FormatList(std::string_view format, std::initializer_list<FormatArgument> arguments) {
    const auto refuse = [&](const char* reason) {
        throw ArgumentError("the format \"" + std::string(format) + "\" " + reason);
    };
    std::string text;
    for (std::size_t at = 0; at < format.size(); ++at) {
        const char c = format[at];
        if (c != '{' && c != '}') {
            text += c;
            continue;
        }
        if (at + 1 < format.size() && format[at + 1] == c) {
            text += c;
            ++at;
            continue;
        }
        // `refuse` throws, so past the check `place` is what stands between two braces: "{1:N2}"
        // gives index 1 and pattern "N2".
        const std::size_t end = format.find('}', at);
        if (c == '}' || end == std::string_view::npos) refuse("has a single brace");

        const std::string_view place = format.substr(at + 1, end - at - 1);
        const std::size_t colon = std::min(place.find(':'), place.size());
        const std::optional<std::uint8_t> index = ParseInteger<std::uint8_t>(place.substr(0, colon));
        if (!index || *index >= arguments.size()) refuse("asks for an argument that isn't there");
        text += arguments.begin()[*index].Write(colon < place.size() ? place.substr(colon + 1) : "");
        // The loop's own step then moves past the closing brace.
        at = end;
    }
    return text;
}

}  // namespace Engine
