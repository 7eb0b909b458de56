#pragma once

#include "combat/powerups/CarPowerup.h"

namespace Vrumble {

class GhostForm;

/// Lets nothing hurt the car, and drives it through all others.
class Ghost final : public CarPowerup<> {
    DECLARE_TYPE(Ghost)
public:
    Ghost() : CarPowerup(7) {}

    std::string GetTitle() const override { return IsRussian() ? "Призрак" : "Ghost"; }

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    Handle<GhostForm> form;
};

}  // namespace Vrumble
