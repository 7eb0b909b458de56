#include "engine/time/Time.h"

#include "engine/base/Error.h"
#include "engine/time/Clock.h"

namespace Engine {

double Time::RealNow() {
    // The first reading is the program's start; a clock set later goes on from its own.
    static Clock* clock = nullptr;
    static std::int64_t start = 0;
    if (clock != &Clock::Current()) {
        clock = &Clock::Current();
        start = clock->Nanoseconds();
    }
    return static_cast<double>(clock->Nanoseconds() - start) * 1e-9;
}

void Time::SetScale(float value) {
    if (!(value >= 0)) throw OutOfRangeError("value", "time can't run backwards");
    scale = value;
}

void Time::SetPhysicsStep(float seconds) {
    if (!(seconds > 0)) throw OutOfRangeError("seconds", "a physics step takes some time");
    physicsStep = seconds;
}

}  // namespace Engine
