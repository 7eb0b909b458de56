#pragma once

#include <vector>

#include "core/lifetime/SceneSingleton.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class CarHandler;

/// Knows who has charge of which car in this scene. A wreck stays in its group until the next car joins that.
class CarsInGameService final : public SceneSingleton<CarsInGameService> {
    DECLARE_TYPE(CarsInGameService)
public:
    using Handlers = std::vector<Handle<CarHandler>>;

    /// The latest one, also when it is gone.
    CarHandler* Player() const { return player.front(); }
    /// Some of them may be gone. The player's has one entry even when there has been no player yet. Raises
    /// NotImplementedError for a group that no handler belongs to.
    const Handlers& GetGroup(CarGroup group) const;

    const Handlers& AI() const { return ai; }
    const Handlers& Neutral() const { return neutral; }
    const Handlers& Undefined() const { return undefined; }

    /// Puts the handler into its group. Every handler of the scene comes here by itself.
    void OnCarAppeared(CarHandler& handler);

protected:
    void OnAwake() override;

private:
    Handlers player{1};
    Handlers ai;
    Handlers neutral;
    Handlers undefined;
};

}  // namespace Vrumble
