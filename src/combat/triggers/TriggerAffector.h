#pragma once

#include <cstdint>

#include "combat/triggers/TriggerEnterAffector.h"

namespace Vrumble {

/// Flags: designer data may also give a sum of them.
enum class TriggerEventType : std::uint8_t { Enter = 1, Exit = 2, Stay = 4 };
ENUM_NAMES(TriggerEventType, Enter, Exit, Stay)

/// Base of the zones that act on what an entering collider belongs to.
template <class TTarget = void>
class TriggerAffector : public TriggerEnterAffector, public IAffector<TTarget> {
public:
    using IAffector<TTarget>::Affect;
    void Affect(Collider& collider) override {
        if (TTarget* target = ColliderToTarget(collider)) Affect(*target);
    }

protected:
    /// Null for a collider that is none of its business.
    virtual TTarget* ColliderToTarget(Collider& collider) = 0;
};

/// Base of the zones that act on colliders at the contacts that the designer has chosen.
template <>
class TriggerAffector<> : public BaseAffectorBehaviour<Collider>, public ITriggerReceiver {
    DECLARE_TYPE(TriggerAffector)
public:
    using BaseAffectorBehaviour::Affect;
    virtual void Affect(Collider& collider, TriggerEventType) { Affect(collider); }

private:
    void OnTriggerEnter(Collider& other) override { OnContact(&other, TriggerEventType::Enter); }
    void OnTriggerStay(Collider& other) override { OnContact(&other, TriggerEventType::Stay); }
    void OnTriggerExit(Handle<Collider> other) override;
    void OnContact(Collider* other, TriggerEventType kind);

    TriggerEventType triggerEventType = TriggerEventType::Enter;
};

}  // namespace Vrumble
