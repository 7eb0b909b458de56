#pragma once

#include "combat/powerups/CarPowerup.h"

namespace Vrumble {

class GhostForm;

/// Nothing hurts the car, and it drives through all others.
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
