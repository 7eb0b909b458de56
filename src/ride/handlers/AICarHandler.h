#pragma once

#include <memory>

#include "carlogic/ai/ITargetProvider.h"
#include "carlogic/handlers/CarHandler.h"
#include "engine/events/EventList.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class AIDemeanor;
class DamageSource;

/// Has charge of an older police car, and tells analytics what hurts such cars.
class AICarHandler final : public CarHandler {
    DECLARE_TYPE(AICarHandler)
public:
    CarGroup Group() const override { return CarGroup::Cop; }
    /// Whether the car's engine runs.
    bool IsDriving() const;

    /// Launches the car, as fast as the player's at most.
    void Init(const AIDemeanor& demeanor);
    /// Whom it chases from the next `Init` on; the player when there is none.
    std::shared_ptr<ITargetProvider> ActualTargetProvider;
    EventList<> OnDestroyEvent;

    /// Sends what has hurt such cars since the last time, if anything has.
    static void LogAnalyticEvents();

protected:
    void OnAwake() override;
    void OnCarDestroyed(const DamageSource& source) override;
    void OnDisposing() override;
};

}  // namespace Vrumble
