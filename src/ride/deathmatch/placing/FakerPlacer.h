#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/placing/PositionCheckers.h"
#include "world/map/IPositionBunchProvider.h"

namespace Engine {
class Transform;
}

namespace Vrumble::Deathmatching::EnemyPlacing {

/// Brings opponents into the world, in the order they were handed in, each on the ground and facing the target. It
/// looks at one point of its source in a frame. A source that is a `TransformPositionsHolder` follows the target.
class FakerPlacer {
public:
    FakerPlacer(Transform& target, IPositionBunchProvider* positionsHolder,
                std::shared_ptr<const IPositionChecker> positionChecker);

    /// An opponent who drops out while it waits is never placed.
    void AddEnemyToPlacing(std::shared_ptr<Faker> faker);
    /// Places it at once within a metre of the position, if there is room.
    bool TryPlaceAround(const std::shared_ptr<Faker>& faker, Vector3 position);
    /// As `TryPlaceAround`. In a built area, where the position may lie behind the walls, the nearest free point of the
    /// source serves, too.
    bool TryPlaceEnemyImmediately(const std::shared_ptr<Faker>& faker, Vector3 position);

    /// The middle of the source's points: the target's place for a holder, the origin for a built area.
    Vector3 GetCenterPosition() const;
    bool CheckPosition(Vector3 position) const { return positionChecker->CheckPosition(position); }

    Event<const std::shared_ptr<Faker>&>& EnemyPlaced() { return enemyPlaced; }
    /// Ends the search.
    void Dispose() { searchProcess.Dispose(); }

private:
    void FollowTarget() const;
    std::vector<Vector3> GetPoints() const;
    void SearchStep();
    std::optional<Vector3> TryFindAvailablePointAround(Vector3 point) const;
    void PlaceFaker(const std::shared_ptr<Faker>& faker, Vector3 point);

    Handle<Transform> target;
    Handle<IPositionBunchProvider> positionsHolder;
    Handle<Transform> positionsRoot;  ///< of a source that follows the target
    std::shared_ptr<const IPositionChecker> positionChecker;
    std::deque<std::shared_ptr<Faker>> queue;
    std::size_t lastCheckedPoint = 0;
    Event<const std::shared_ptr<Faker>&> enemyPlaced;
    DisposableSet searchProcess;
};

}  // namespace Vrumble::Deathmatching::EnemyPlacing
