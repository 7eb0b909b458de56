#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/time/Routine.h"

namespace Vrumble {

/// Tells the service that measures the game's speed on players' devices which scene they are in.
class AndroidPerformanceTunerProvider final : public Component {
public:
    DECLARE_TYPE(AndroidPerformanceTunerProvider)

    // These functions do nothing until the service has started.

    static void LogLoading(int sceneBuildIndex);
    static void LogSceneLoaded(int sceneBuildIndex);

protected:
    void OnStart() override;

private:
    Routine StartTuner();
};

}  // namespace Vrumble
