#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"
#include "ride/GameMode.h"
#include "ride/deathmatch/rating/DeathmatchRating.h"
#include "ride/deathmatch/rating/DeathmatchRatingConfig.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

namespace Deathmatching {
class FakerManager;
class TransformPositionsHolder;
namespace EnemyPlacing {
class FakerPlacer;
}
}  // namespace Deathmatching

/// A ride against opponents who all want the most points. The player joins a match that has been on for some minutes.
class Deathmatch : public GameMode {
    DECLARE_TYPE(Deathmatch)
public:
    Deathmatch();
    ~Deathmatch() override;

    /// The table of this ride; there from the mode's entry on.
    Deathmatching::DeathmatchRating& Rating() { return *rating; }
    /// Null when the designer's data allow no opponents.
    Deathmatching::FakerManager* Fakers() const { return fakerManager.get(); }

    bool AllowPauseTime() const override { return false; }
    void GameOver() override;
    void Exit() override;

protected:
    void Entry() override;
    void OnStart() override;
    void OnPlayerAssigned() override;

private:
    void InitFakers();
    void RegisterPlayer();
    void CreateAndInitPlacer(Transform& target);
    void StopFakers();

    Handle<Deathmatching::TransformPositionsHolder>
        positionsHolder;      ///< a template, for districts without spawn points
    LayerMask layerMask = 0;  ///< what must not stand where an opponent appears
    float sphereRadius = 3;   ///< m around that place
    Deathmatching::DeathmatchRatingConfig ratingStats;

    std::optional<Deathmatching::DeathmatchRating> rating;
    std::unique_ptr<Deathmatching::FakerManager> fakerManager;
    std::vector<std::shared_ptr<Deathmatching::EnemyPlacing::FakerPlacer>> placers;  ///< one for each car of the player
    DisposableSet subscriptions;
};

}  // namespace Vrumble
