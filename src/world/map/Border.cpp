/*
 * Adds random flags to a border and shows a border's name in colour.
 */
#include "world/map/Border.h"

#include "core/collections/RandomItem.h"
#include "core/values/StringExtensions.h"

namespace Vrumble::BorderExtensions {

Border Randomize(Border border) {
    // Road with Building drawn gives 2 | 4 = 6; drawing None changes nothing.
    return border | Border(GetRandomItem(TypeOf<Border>().values).value);
}

std::string GetColoredStringView(Border border, const Color& color) {
    return Colored(TypeOf<Border>().ValueName(int(border)), color);
}

}  // namespace Vrumble::BorderExtensions
