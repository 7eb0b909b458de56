#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// A way along the roads of the district, from the middle of one sector to the next.
class RoadRoute {
public:
    /// False, and the route as it was, when no road leads there. Outside of a district the way is straight.
    bool Find(Vector3 from, Vector3 to);
    /// The place on the route that is so many metres further than its point nearest to `here`.
    Vector3 GetPointAhead(Vector3 here, float distance) const;

private:
    std::vector<Vector3> points{1};
};

}  // namespace Vrumble
