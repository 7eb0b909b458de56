#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Finds places near its object that the player doesn't see.
class Locator final : public Component {
    DECLARE_TYPE(Locator)
public:
    /// Adds points in the locator's own space. The nearest are tried first.
    void AddLocalPoints(const std::vector<Vector3>& points);

    /// One of its points, or one further out when the player sees them all.
    Vector3 GetNearestInvisiblePoint() const;
    /// The nearest invisible point and some to both sides of it, in random order.
    std::vector<Vector3> GetAvailablePoints() const;

    Vector3 LocalToGlobal(Vector3 point) const;
    /// Across the way from the locator to a point; 1 m long, or 0 at the locator itself.
    Vector3 GetNormal(Vector3 worldPoint) const;

    /// Metres from one of the places beside the nearest point to the next.
    float DevianceStep() const;
    float DevianceStepMultiplier() const { return devianceStepMultiplier; }
    void SetDevianceStepMultiplier(float value) { devianceStepMultiplier = value; }
    float InvisCheckThreshold() const { return invisCheckThreshold; }
    void SetInvisCheckThreshold(float value) { invisCheckThreshold = value; }

private:
    std::vector<Vector3> localPoints{{0, 0, -50}};
    std::vector<int> coeffs{-2, -1, 1, 2};  ///< steps to the side, for each further place
    float devianceStepMultiplier = 0.25f;   ///< length of a step, as a part of a sector
    float invisCheckThreshold = 0.1f;       ///< m by which places keep out of the picture
};

}  // namespace Vrumble
