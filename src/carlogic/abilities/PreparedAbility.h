#pragma once

#include "carlogic/abilities/DisplayableAbility.h"
#include "engine/events/Disposable.h"

namespace Vrumble {

/// An ability that has to be prepared for a while, first when it begins.
class PreparedAbility : public DisplayableAbility {
    DECLARE_TYPE(PreparedAbility)
public:
    bool CheckAvailability() override { return prepared; }

protected:
    PreparedAbility() = default;

    /// Seconds.
    virtual float CooldownTime() const = 0;
    void Entry() override;
    void Spend();
    void StartCooldown();

private:
    bool prepared = false;
    DisposableSet cooldown;
};

}  // namespace Vrumble
