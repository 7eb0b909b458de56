/*
 * Spends the stacks of the warmup on a forward push, run as a routine over many frames. The warmup
 * is switched off for that time, and the view is told at both ends.
 */
#include "carlogic/abilities/IronHorse.h"

#include "carlogic/abilities/Warmup.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(IronHorse, BASES(DisplayableAbility) FIELDS(data))

void IronHorse::Entry() {
    warmup = Get<Warmup>();
    if (warmup) Own(warmup->OnStacksIncreased().Subscribe([this] { OnUpdateView().Raise(); }));
    // Comes last, so that a view asking for availability at once finds the warmup already set.
    DisplayableAbility::Entry();
}

bool IronHorse::CheckAvailability() {
    return warmup && warmup->Stacks() > 0 && !isCharging;
}

void IronHorse::Activate() {
    // The flag keeps a second routine from starting, which would spend the stacks twice as fast.
    if (warmup && !isCharging) Run(ChargeRoutine());
}

Routine IronHorse::ChargeRoutine() {
    constexpr float ChargeArmor = 30;
    isCharging = true;
    OnUpdateView().Raise();
    warmup->SetEnabled(false);
    controller->Hull().IncreaseArmor(ChargeArmor);

    float inTheAir = 0, sinceStack = 0;  // seconds
    // Checked anew each frame, so the charge also ends when the car crashes, stays in the air too
    // long or nearly stops. The threshold is a squared speed: 2 means about 1.4 m/s.
    while (IsAtWork() && warmup->Stacks() > 0 && inTheAir < data.waitForGroundTime &&
           CarBody().Velocity().SquaredLength() > VELOCITY_THRESHOLD) {
        const bool isGrounded = CarExtensions::IsGrounded(*controller);
        inTheAir = isGrounded ? 0 : inTheAir + Time::Delta();
        // The mass cancels out, so heavy and light cars gain alike: 2000 in a frame of 0.02 s is
        // 40 m/s².
        if (isGrounded && CarSpeed() < data.maxSpeed)
            CarBody().AddForce(GetTransform().Forward() * (CarBody().Mass() * data.power * Time::Delta()));
        co_await NextFrame();
        sinceStack += Time::Delta();
        if (sinceStack < data.timePerStack) continue;
        // Subtracting keeps the remainder: at 1.52 s with 1.5 s per stack, 0.02 s count towards
        // the next.
        sinceStack -= data.timePerStack;
        warmup->SpendStack();
    }

    warmup->Reset();
    warmup->SetEnabled(true);
    isCharging = false;
    OnUpdateView().Raise();
}

}  // namespace Vrumble
