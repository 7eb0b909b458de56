/*
 * Turns four open or closed sides into a sector shape and its quarter turns.
 */
#include "world/map/ConnectableInfo.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace Vrumble {

ConnectableInfo ConnectableInfo::FromOpenSides(bool isRoad, const std::array<bool, 4>& isOpen) {
    const auto count = std::ranges::count(isOpen, true);
    const SectorType none = isRoad ? SectorType::Unknown : SectorType::BBBB;
    // Relies on the enum's order: after `none` come the shapes with 1 to 4 open sides, then the
    // straight one.
    const auto typeOf = [none](auto number) { return SectorType(int(none) + int(number)); };
    if (count == 0 || count == 4) return {typeOf(count), 0};
    if (isOpen[0] == isOpen[2] && isOpen[1] == isOpen[3]) return {typeOf(5), isOpen[0] ? 0 : 3};

    // Clockwise, the openings begin behind a closed side.
    int first = 0;
    while (!isOpen[std::size_t(first)] || isOpen[std::size_t(first + 3) % 4]) ++first;
    // With north and west open, north is passed over because west before it is open; the search
    // ends at west, corner 3.
    return {typeOf(count), first};
}

std::string ConnectableInfo::ToString() const {
    return Format("Type: {0}; corner {1}", type, corner);
}

}  // namespace Vrumble
