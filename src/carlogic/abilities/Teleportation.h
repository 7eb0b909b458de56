#pragma once

#include "carlogic/abilities/PreparedAbility.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/math/Vector3.h"
#include "engine/time/Routine.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

struct TeleportationData {
    REFLECT_RECORD(TeleportationData, FIELDS(cooldownTime, distance, baseSearchStep, baseSearchRadius,
                                             searchPassOffsest, searchRadiusGrowth))
    float cooldownTime = 3;  ///< seconds
    float distance = 50;     ///< m

    // Where that place is taken, grids of other places are tried, each further ahead and wider than the last.
    float baseSearchStep = 0.5f;   ///< m between two places of the first grid
    int baseSearchRadius = 2;      ///< places from its middle to its edge
    float searchPassOffsest = 5;   ///< m
    float searchRadiusGrowth = 1;  ///< m
};

/// Puts the car down further ahead, where there is room for it.
class Teleportation final : public Tuned<PreparedAbility, TeleportationData> {
    DECLARE_TYPE(Teleportation)
public:
    void Activate() override;

protected:
    float CooldownTime() const override { return data.cooldownTime; }

private:
    Routine TeleportRoutine();
    bool TryTeleport(Vector3 point) const;

    Vector3 boxExtents{1, 0.2f, 2.5f};  ///< m; half of the room that the car needs

    RoutineHandle search;
};

}  // namespace Vrumble
