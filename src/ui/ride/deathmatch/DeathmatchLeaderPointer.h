#pragma once

#include <string>

#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"

namespace Vrumble {

class Pointer;

/// Shows the way to the leader of a deathmatch, under the leader's name.
class DeathmatchLeaderPointer final : public Component {
    DECLARE_TYPE(DeathmatchLeaderPointer)
public:
    /// The leader needs a car. After its wreck the arrow stays on the place where it was.
    void SetLeader(const Deathmatching::ContestantWithCar& leader);
    void SetLeaderProperty(const std::string& name, Color color, Vector3 position);

private:
    Handle<Pointer> pointer;

    DisposableSet crashSubscription;
};

}  // namespace Vrumble
