#pragma once

#include "combat/powerups/Powerup.h"

namespace Vrumble {

class VehicleController;

/// Makes all police small and harmless to run into, also those who arrive while it lasts. They stay small.
class Shrink final : public Powerup {
    DECLARE_TYPE(Shrink)
public:
    float Duration() const override { return duration; }
    void SetDuration(float value) override { duration = value; }
    std::string GetTitle() const override { return IsRussian() ? "Уменьшение" : "Shrink"; }

    /// Whether a police car that arrives now has to be shrunk.
    static bool ShouldShrink() { return shouldShrink; }
    /// Halves a car, unless it is small already.
    static void ShrinkCar(VehicleController& car);

protected:
    void OnStart() override;
    void OnEnd() override { shouldShrink = false; }

private:
    inline static bool shouldShrink = false;
    float duration = 3;  ///< seconds
};

}  // namespace Vrumble
