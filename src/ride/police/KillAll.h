#pragma once

#include "combat/powerups/Powerup.h"

namespace Vrumble {

/// Wrecks every police car on the road, and keeps new ones away for a moment.
class KillAll final : public Powerup {
    DECLARE_TYPE(KillAll)
public:
    float Duration() const override { return 0; }
    std::string GetTitle() const override { return IsRussian() ? "Массовое уничтожение" : "Mass destruction"; }

protected:
    void OnStart() override;
};

}  // namespace Vrumble
