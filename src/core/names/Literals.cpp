/*
 * Joins texts with the shared dot and keeps empty parts: "a", "" and "b" give "a..b".
 */
#include "core/names/Literals.h"

namespace Vrumble::Literals {

std::string DotCombine(std::span<const std::string> parts) {
    std::string result;
    for (const std::string& part : parts) {
        // Compares addresses, not texts, so a later part that equals the first still gets its dot.
        if (&part != parts.data()) result += dot;
        result += part;
    }
    return result;
}

std::string DotCombine(std::string_view first, std::string_view second) {
    return std::string(first).append(dot).append(second);
}

std::string DotCombine(std::string_view first, std::string_view second, std::string_view third) {
    return DotCombine(first, second).append(dot).append(third);
}

}  // namespace Vrumble::Literals
