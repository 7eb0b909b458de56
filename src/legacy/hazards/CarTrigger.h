#pragma once

#include <optional>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/math/Color.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"

namespace Vrumble::Legacy {

/// Acts on the cars that enter the trigger on its object.
class CarTrigger final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(CarTrigger)

private:
    void OnTriggerEnter(Collider& other) override;

    EventList<> onPlayer;
    std::optional<Color> paint;  ///< for every car
};

}  // namespace Vrumble::Legacy
