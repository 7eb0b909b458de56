/*
 * Finds free ground for opponents and puts them into the world there. Queued ones are served in
 * order by a search that tries one point per frame and runs only while somebody waits; a caller
 * may also ask for a place at once, past the queue. Both ways probe the surroundings of a point
 * and end in the same placing step, which raises the event the owner listens to.
 */
#include "ride/deathmatch/placing/FakerPlacer.h"

#include <algorithm>
#include <utility>

#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Transform.h"
#include "ride/deathmatch/placing/TransformPositionsHolder.h"
#include "ride/police/SpawnPlaces.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::Deathmatching::EnemyPlacing {

FakerPlacer::FakerPlacer(Transform& target, IPositionBunchProvider* positionsHolder,
                         std::shared_ptr<const IPositionChecker> positionChecker)
    : target(&target), positionsHolder(positionsHolder), positionChecker(std::move(positionChecker)) {
    // With another kind of provider, or none, the root stays null and the points aren't moved
    // along with the target.
    if (const auto* holder = dynamic_cast<TransformPositionsHolder*>(positionsHolder))
        positionsRoot = &holder->GetTransform();
    FollowTarget();
}

void FakerPlacer::FollowTarget() const {
    if (positionsRoot && target) positionsRoot->SetPosition(target->Position());
}

Vector3 FakerPlacer::GetCenterPosition() const {
    // Moves the root first, as the target may have driven on since the last search.
    FollowTarget();
    return positionsRoot ? positionsRoot->Position() : Vector3();
}

std::vector<Vector3> FakerPlacer::GetPoints() const {
    return positionsHolder ? positionsHolder->GetPoints() : std::vector<Vector3>();
}

void FakerPlacer::AddEnemyToPlacing(std::shared_ptr<Faker> faker) {
    queue.push_back(std::move(faker));
    // Subscribes only when no search is running, so that several waiting opponents still share one
    // step per frame.
    if (searchProcess.Count() == 0) searchProcess.Add(Streams::EveryFrame().Subscribe([this](Unit) { SearchStep(); }));
}

void FakerPlacer::SearchStep() {
    // A leader may have entered the world by itself meanwhile.
    std::erase_if(queue, [](const auto& faker) { return !faker->IsInGame() || faker->IsInReality(); });
    // Ends the search; the next opponent added starts it again.
    if (queue.empty()) return searchProcess.Clear();

    FollowTarget();
    const std::vector<Vector3> points = GetPoints();
    if (points.empty()) return;
    // The index carries on over frames and opponents, so three points are tried as 0, 1, 2, 0. It
    // is compared with the current count, which may have shrunk.
    if (lastCheckedPoint >= points.size()) lastCheckedPoint = 0;
    const std::optional<Vector3> spot = TryFindAvailablePointAround(points[lastCheckedPoint++]);
    if (!spot) return;
    const std::shared_ptr<Faker> next = queue.front();
    // Taken off the queue before the placing, whose listeners may add to it.
    queue.pop_front();
    PlaceFaker(next, *spot);
}

bool FakerPlacer::TryPlaceEnemyImmediately(const std::shared_ptr<Faker>& faker, Vector3 position) {
    // With a root only the wanted position is tried. Without one the provider's points follow it,
    // nearest first.
    std::vector<Vector3> candidates = positionsRoot ? std::vector<Vector3>() : GetPoints();
    std::ranges::stable_sort(candidates, {}, [&](Vector3 point) { return SquaredDistance(point, position); });
    candidates.insert(candidates.begin(), position);
    for (const Vector3 candidate : candidates)
        if (TryPlaceAround(faker, candidate)) return true;
    return false;
}

bool FakerPlacer::TryPlaceAround(const std::shared_ptr<Faker>& faker, Vector3 position) {
    const std::optional<Vector3> spot = TryFindAvailablePointAround(position);
    if (spot) PlaceFaker(faker, *spot);
    return spot.has_value();
}

std::optional<Vector3> FakerPlacer::TryFindAvailablePointAround(Vector3 point) const {
    // Probes a 3 by 3 grid with steps of 1 and returns the first fit, starting at a corner; the
    // point itself comes fifth.
    for (const float dx : {-1.f, 0.f, 1.f}) {
        for (const float dz : {-1.f, 0.f, 1.f}) {
            const std::optional<Vector3> ground = SpawnPlaces::FindGround(point + Vector3(dx, 0, dz));
            if (ground && CheckPosition(*ground)) return ground;
        }
    }
    return std::nullopt;
}

void FakerPlacer::PlaceFaker(const std::shared_ptr<Faker>& faker, Vector3 point) {
    // The height difference is dropped, so that the car faces the target without tilting.
    const Vector3 way = target ? PhysicsExtensions::SetY(target->Position() - point, 0) : Vector3();
    faker->Car()->GetTransform().SetPositionAndRotation(point, Quaternion::LookRotation(way));
    // The car is moved before it enters the world, and the event comes last, so that listeners
    // find it there in its place.
    faker->ToReality();
    enemyPlaced.Raise(faker);
}

}  // namespace Vrumble::Deathmatching::EnemyPlacing
