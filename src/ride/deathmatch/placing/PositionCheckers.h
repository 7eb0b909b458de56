#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}

namespace Vrumble {
class IPositionBunchProvider;
}

namespace Vrumble::Deathmatching {

/// Tells whether a car may appear at a place on the ground.
class IPositionChecker {
public:
    virtual ~IPositionChecker() = default;

    virtual bool CheckPosition(Vector3 position) const = 0;
};

/// Asks its checkers in their order, and accepts what all of them accept.
class ComplexPositionChecker final : public IPositionChecker {
public:
    explicit ComplexPositionChecker(std::vector<std::shared_ptr<const IPositionChecker>> checkers)
        : checkers(std::move(checkers)) {}

    bool CheckPosition(Vector3 position) const override;

private:
    std::vector<std::shared_ptr<const IPositionChecker>> checkers;
};

/// Accepts what is more than `radius` metres out of the picture.
class VisibilityPositionChecker final : public IPositionChecker {
public:
    explicit VisibilityPositionChecker(float radius) : radius(radius) {}

    bool CheckPosition(Vector3 position) const override;

private:
    float radius;
};

/// Accepts a place without anything solid in a ball around it. What has the tag "Ignore" doesn't count.
class PhysicsSpherePositionChecker final : public IPositionChecker {
public:
    PhysicsSpherePositionChecker(float sphereRadius, LayerMask layerMask)
        : sphereRadius(sphereRadius), layerMask(layerMask) {}

    bool CheckPosition(Vector3 position) const override;

private:
    float sphereRadius;  ///< m
    LayerMask layerMask;
};

/// Accepts a place in the district from which a car can reach the player: on a road that leads there, or, in an area
/// without roads, no further out than the area's own spawn points.
class ReachablePositionChecker final : public IPositionChecker {
public:
    /// `area` is null in an endless district.
    ReachablePositionChecker(Handle<Transform> player, Handle<IPositionBunchProvider> area)
        : player(player), area(area) {}

    bool CheckPosition(Vector3 position) const override;

private:
    bool IsInArea(Vector3 position) const;

    Handle<Transform> player;
    Handle<IPositionBunchProvider> area;
};

}  // namespace Vrumble::Deathmatching
