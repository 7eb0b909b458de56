#pragma once

#include "combat/triggers/TriggerEnterAffector.h"

namespace Vrumble {

/// Marks a zone as poisonous. Cars don't mind.
class ToxicAffector final : public TriggerEnterAffector {
    DECLARE_TYPE(ToxicAffector)
public:
    void Affect(Collider& collider) override { Intoxicate(collider); }
    void Intoxicate(Collider&) {}
};

}  // namespace Vrumble
