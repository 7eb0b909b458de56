#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// A way along the roads of the district, from the middle of one sector to the next. Where no road leads it is
/// straight.
class RoadRoute {
public:
    /// False when no road leads there, and it is too far to go without.
    bool Find(Vector3 from, Vector3 to);
    /// The place on the route that is so many metres further than its point nearest to `here`.
    Vector3 GetPointAhead(Vector3 here, float distance) const;

private:
    std::vector<Vector3> points{1};
};

}  // namespace Vrumble
