#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "carlogic/ai/IPath.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Points to pass, one after the other. The last one stays.
class SimplePath final : public IPath {
public:
    enum class Mode {
        EveryPoint,
        SearchNearestNext,  ///< leaves out points as long as the next one is nearer
    };

    /// `accuracyError` is how near to a point one has passed it, in m.
    explicit SimplePath(const std::vector<Vector3>& points, Mode mode = Mode::EveryPoint, float accuracyError = 1)
        : points(points.begin(), points.end()), mode(mode), accuracyError(accuracyError) {}

    bool IsTargetDestinated(Vector3 current, Vector3& target) override;

    /// False for an empty path, which leads nowhere.
    bool IsValid() const { return !points.empty(); }
    /// Raises InvalidOperationError for an empty path.
    Vector3 NextPoint() const;
    bool IsNear(Vector3 current) const;
    static bool IsNear(Vector3 current, Vector3 target, float accuracy) {
        return SquaredDistance(current, target) <= accuracy * accuracy;
    }
    /// Leaves out points as long as the next one is nearer. Whether it has left out any, and the new one is near.
    bool TryFindNearestNextPoint(Vector3& target, Vector3 current, float accuracy);
    /// Below 0 when the first is nearer to the next point than the second.
    int Compare(Vector3 first, Vector3 second) const;
    int Count() const { return int(points.size()); }
    /// The waypoints still ahead.
    const std::deque<Vector3>& Points() const { return points; }
    /// Whether any point was passed; `point` becomes the last of them.
    bool HasDestinatedPoint(Vector3& point) const;

private:
    void Pass();

    std::deque<Vector3> points;
    std::optional<Vector3> lastDestinatedPoint;
    Mode mode;
    float accuracyError;
};
ENUM_NAMES(SimplePath::Mode, EveryPoint, SearchNearestNext)

}  // namespace Vrumble
