#pragma once

#include "combat/powerups/InstantiativePowerup.h"

namespace Vrumble {

/// Base of powerups that show an effect again and again while they last.
class IntervalInstantiativePowerup : public InstantiativePowerup {
public:
    /// Seconds between two effects.
    virtual float Interval() const { return interval; }
    virtual void SetInterval(float seconds) { interval = seconds; }

protected:
    IntervalInstantiativePowerup() = default;

private:
    float interval = 0.5f;
};

}  // namespace Vrumble
