#pragma once

#include "core/lifetime/DisposableBehaviour.h"

namespace Vrumble {

class VehicleController;

/// Base of what helps or warns the player during a ride. The `GameService` of the scene lists them.
class CarInitableBehaviourService : public DisposableBehaviour {
    DECLARE_TYPE(CarInitableBehaviourService)
public:
    /// Comes with each car that the player gets: the first one, and the next after every revival. Whatever the last
    /// call began has to end first.
    virtual void Init(VehicleController& car) = 0;

protected:
    CarInitableBehaviourService() = default;
};

}  // namespace Vrumble
