#pragma once

#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/placing/FakerPlacer.h"
#include "world/map/IPositionBunchProvider.h"

namespace Engine {
class Transform;
}

namespace Vrumble::Deathmatching {

class Faker;

/// The older placer, which designers put into a scene. It hovers over its target with points that turn as that does,
/// and asks of a place only that it is free.
class FakerPlacer final : public Component, public IPositionBunchProvider {
    DECLARE_TYPE(FakerPlacer)
public:
    /// Call it first.
    void InitTarget(Transform& value);
    void Register(std::shared_ptr<Faker> faker) { search->AddEnemyToPlacing(std::move(faker)); }
    bool TryPlaceAround(const std::shared_ptr<Faker>& faker, Vector3 position) {
        return search->TryPlaceAround(faker, position);
    }
    Event<const std::shared_ptr<Faker>&>& FakerPlaced() { return search->EnemyPlaced(); }

    std::vector<Vector3> GetPoints() const override;

protected:
    void OnFrame() override { FollowTarget(); }
    void OnDestroy() override { search.reset(); }

private:
    void FollowTarget();

    std::vector<Handle<Transform>> points;
    LayerMask layerMask = 0;
    float sphereRadius = 3;  ///< m

    Handle<Transform> target;
    std::optional<EnemyPlacing::FakerPlacer> search;
};

}  // namespace Vrumble::Deathmatching
