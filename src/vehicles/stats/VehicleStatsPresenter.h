#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// Follows the player's cars, for whoever wants to show their stats.
class VehicleStatsPresenter final : public Component {
    DECLARE_TYPE(VehicleStatsPresenter)
public:
    void Init(VehicleController& value);
    /// Null before the first one, and when it is gone.
    VehicleController* Vehicle() const;

protected:
    void OnCreate() override;

private:
    bool observeCurrentPlayer = true;

    Handle<VehicleController> vehicle;
};

}  // namespace Vrumble
