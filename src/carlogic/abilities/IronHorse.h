#pragma once

#include "carlogic/abilities/DisplayableAbility.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class Warmup;

struct IronHorseData {
    REFLECT_RECORD(IronHorseData, FIELDS(power, maxSpeed, timePerStack, waitForGroundTime))
    float power = 2000;           ///< m/s² in a frame that lasts one second
    float maxSpeed = 250;         ///< km/h
    float timePerStack = 1.5f;    ///< seconds
    float waitForGroundTime = 1;  ///< seconds in the air that end the charge
};

/// Charges ahead for as long as the stacks of the `Warmup` beside it last. Each charge adds armour, for good.
class IronHorse final : public Tuned<DisplayableAbility, IronHorseData> {
    DECLARE_TYPE(IronHorse)
public:
    static constexpr float VELOCITY_THRESHOLD = 2;  ///< (m/s)²; a slower car has run into something

    bool CheckAvailability() override;
    void Activate() override;

protected:
    void Entry() override;

private:
    Routine ChargeRoutine();

    Handle<Warmup> warmup;
    bool isCharging = false;
};

}  // namespace Vrumble
