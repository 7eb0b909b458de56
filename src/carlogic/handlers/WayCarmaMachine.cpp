/*
 * Raises a score by 1 for each stretch in an unchanged direction, and lowers it otherwise.
 */
#include "carlogic/handlers/WayCarmaMachine.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace Vrumble {

void WayCarmaMachine::OnPlayerMoved(Quadrant quadrant) {
    if (quadrant.IsActualQuadrant() && quadrant == prevQuadrantDirection) {
        if (sameQuadrantCarma < MaxCarma) ++sameQuadrantCarma;
        Carma32ReachCount += sameQuadrantCarma == 32;
        Carma20ReachCount += sameQuadrantCarma == 20;
    } else {
        // With a rate of 3, a score of 5 drops to 2, and one of 2 to 0.
        sameQuadrantCarma = std::max(sameQuadrantCarma - CarmaDecreaseRate, 0);
    }
    // Stored after a turn too, so the next stretch that way already scores.
    prevQuadrantDirection = quadrant;
}

std::string WayCarmaMachine::ToString() const {
    return Format("{0}, carma {1}", prevQuadrantDirection, sameQuadrantCarma);
}

}  // namespace Vrumble
