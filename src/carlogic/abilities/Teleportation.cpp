/*
 * Moves the car to the first free place it finds, starting at a set distance ahead and going on
 * through ever larger grids. The search is a routine spread over frames, while the cooldown starts
 * with the use and doesn't wait for the result. It has no last pass: it ends when a place is free
 * or the ability is no longer at work.
 */
#include "carlogic/abilities/Teleportation.h"

#include <algorithm>

#include "core/physics/PhysicsExtensions.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(Teleportation, BASES(PreparedAbility) FIELDS(boxExtents, data))

void Teleportation::Activate() {
    if (!IsAtWork()) return;
    Spend();
    // An earlier search may still be going, and it would move the car a second time.
    search.Stop();
    search = Run(TeleportRoutine());
    StartCooldown();
}

Routine Teleportation::TeleportRoutine() {
    constexpr float Height = 1;  // m
    constexpr int TriesInFrame = 10;
    const Vector3 forward = PhysicsExtensions::SetY(GetTransform().Forward(), 0);
    Vector3 center = PhysicsExtensions::SetY(GetTransform().Position() + forward * data.distance, Height);
    if (TryTeleport(center)) co_return;

    int tries = 0;
    for (int pass = 0;; ++pass) {
        center += forward.Normalized() * (float(pass) * data.searchPassOffsest);
        const float growth = data.searchRadiusGrowth * float(pass);
        const float step = data.baseSearchStep + growth;
        // With the default data, pass 0 tries 5 by 5 places 0.5 m apart. Pass 1 lies 5 m further
        // on with 7 by 7 places 1.5 m apart, and pass 2 another 10 m on with 13 by 13 places 2.5 m
        // apart.
        const int half = std::max(0, data.baseSearchRadius + int(growth * growth));
        for (int x = -half; x <= half; ++x) {
            for (int z = -half; z <= half; ++z) {
                if (!IsAtWork() || TryTeleport(center + Vector3(float(x), 0, float(z)) * step)) co_return;
                // The count runs on across passes, so no frame makes more than about ten box
                // checks.
                if (++tries % TriesInFrame == 0) co_await NextFrame();
            }
        }
    }
}

bool Teleportation::TryTeleport(Vector3 point) const {
    if (!Physics::OverlapBox(point, boxExtents * 2, {}, AllLayers, Triggers::Ignored).empty()) return false;
    GetTransform().SetPosition(point);
    return true;
}

}  // namespace Vrumble
