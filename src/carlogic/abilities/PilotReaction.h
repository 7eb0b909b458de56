#pragma once

#include <optional>

#include "carlogic/abilities/DisplayableAbility.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

struct PilotReactionData {
    REFLECT_RECORD(PilotReactionData, FIELDS(steerHelperIncrease, duration, cooldownTime, targetTimeScale,
                                             angularDragBonus, sidewayStiffnessBonus))
    float steerHelperIncrease = 100;  ///< changes nothing
    float duration = 3;               ///< seconds of the slowed time
    float cooldownTime = 4;           ///< seconds
    float targetTimeScale = 0.5f;
    float angularDragBonus = 1;       ///< 1/s
    float sidewayStiffnessBonus = 0;  ///< changes nothing
};

/// Slows the whole game down for a while. A pause stays a pause.
class PilotReaction final : public Tuned<DisplayableAbility, PilotReactionData> {
    DECLARE_TYPE(PilotReaction)
public:
    bool CheckAvailability() override { return cdTimer >= data.cooldownTime && !addedDrag; }
    void Activate() override;

protected:
    void OnFrame() override;
    void Teardown() override;

private:
    void End();

    // Seconds.
    float cdTimer = 0;
    float durationTimer = 0;
    std::optional<float> addedDrag;  ///< while it is active
    bool wasAvailable = false;
};

}  // namespace Vrumble
