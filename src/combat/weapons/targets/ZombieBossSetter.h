#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"

namespace Vrumble {

class VehicleController;

/// Marks its object as a zombie boss, which weapons prefer to other targets.
class ZombieBossSetter final : public Component {
    DECLARE_TYPE(ZombieBossSetter)

public:
    /// Whether the object carries a live marker.
    static bool ContainsInRegistry(const SceneObject& object);
    /// Raised with each new boss, for the display to point at.
    static Event<VehicleController&>& BossAppeared();

    void SetVehicleAsBoss(VehicleController& vehicle) { BossAppeared().Raise(vehicle); }
};

}  // namespace Vrumble
