#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What lies along a side of a sector. The values are flags.
enum class Border : std::int16_t {
    None = 0,  ///< open ground; on a building block the side that faces a road
    Exceptive = 1,
    Road = 2,
    Building = 4,
    Special = 8,
    ExceptiveRoad = Exceptive | Road,
    ExceptiveBuilding = Exceptive | Building,
    ExceptiveSpecial = Exceptive | Special,
    Any = Exceptive | Road | Building | Special,
};
ENUM_NAMES(Border, None, Exceptive, Road, Building, Special, ExceptiveRoad, ExceptiveBuilding, ExceptiveSpecial, Any)

constexpr Border operator|(Border a, Border b) {
    return Border(int(a) | int(b));
}
constexpr Border operator&(Border a, Border b) {
    return Border(int(a) & int(b));
}

namespace BorderExtensions {

constexpr Border Exceptive = Border::Exceptive;

constexpr bool HasExceptive(Border border) {
    return (border & Exceptive) != Border::None;
}
constexpr bool IsAny(Border border) {
    return border == Border::Any;
}

/// Whether two sides may touch: they share a kind of ground and aren't the same exceptive one, or an open side meets an
/// exceptive one.
constexpr bool IsConnectable(Border a, Border b) {
    if (a == b && HasExceptive(a)) return false;
    return (a & b) > Border::Exceptive || (a | b) == Border::Exceptive;
}
/// An earlier rule: only roads have to agree.
constexpr bool IsConnectableOld(Border a, Border b) {
    if ((a & Border::Road) != (b & Border::Road)) return false;
    return a != b || !HasExceptive(a);
}

/// The border with one of the named values added.
Border Randomize(Border border);

std::string GetColoredStringView(Border border, const Color& color);

}  // namespace BorderExtensions
}  // namespace Vrumble
